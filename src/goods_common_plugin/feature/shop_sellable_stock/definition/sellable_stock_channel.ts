/** The sales channels, by the names of the server. */
const channels = {
  ONLINE: { id: 0, title: '网店渠道' },
  OFFLINE: { id: 1, title: '门店渠道' },
  MEITUAN: { id: 200, title: '美团外卖' },
  ELEM: { id: 201, title: '淘宝闪购' },
  SHANGOU: { id: 203, title: '美团闪购' },
  JD: { id: 204, title: '京东外卖' },
  UNKNOWN: { id: -1, title: '未知' },
} as const;

export const SellableStockChannel = {
  ...channels,
  // Null or an id outside the table falls back to UNKNOWN, so the caller gets a channel in either
  // case: 203 gives SHANGOU, 7 gives UNKNOWN.
  fromId: (id: number | null) =>
    Object.values(channels).find((channel) => channel.id === id) ?? channels.UNKNOWN,
};
