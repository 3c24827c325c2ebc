/** Where goods are sold, as the rules name it. */
export enum SaleChannelEnum {
  OFFLINE = 0,
  ONLINE = 1,
  MEI_TUAN = 3,
  ELEME = 4,
  MEI_TUAN_SHAN_GOU = 5,
  JING_DONG_WAI_MAI = 6,
  TBSG_RETAIL = 7,
}

/** `channelInGoodsList`: its number in all searches for goods and goods groups. */
const channel = (name: string, channelInGoodsList: number) => ({
  name,
  channelInGoodsList,
  desc: `${name}商品分组`,
  goodsDesc: `${name}商品`,
  channelDesc: `${name}渠道`,
});

export const saleChannels: Record<SaleChannelEnum, ReturnType<typeof channel>> = {
  [SaleChannelEnum.OFFLINE]: channel('门店', 1),
  [SaleChannelEnum.ONLINE]: channel('网店', 0),
  [SaleChannelEnum.MEI_TUAN]: channel('美团', 200),
  [SaleChannelEnum.ELEME]: channel('淘宝闪购', 201),
  [SaleChannelEnum.MEI_TUAN_SHAN_GOU]: channel('美团闪购', 203),
  [SaleChannelEnum.JING_DONG_WAI_MAI]: channel('京东外卖', 204),
  [SaleChannelEnum.TBSG_RETAIL]: channel('淘宝闪购零售', 205),
};

export const allSaleChannels = Object.keys(saleChannels).map(Number) as SaleChannelEnum[];

/** Those of the shop itself; all others belong to a platform. */
export const isOwnChannel = (of: SaleChannelEnum) =>
  of === SaleChannelEnum.OFFLINE || of === SaleChannelEnum.ONLINE;
