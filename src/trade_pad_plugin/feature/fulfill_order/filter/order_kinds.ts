/**
 * Pairs of a label and its code, which the sub filters turn into options for sale channel and
 * order type. The label is for display, while the code goes into the search request, so a label
 * can be reworded without changing the search.
 */
type Kinds<Value> = readonly (readonly [name: string, value: Value])[];

/** Where orders come from. */
export const SALE_WAYS: Kinds<string> = [
  ['网店渠道', 'KORVEX_ONLINE'],
  ['门店渠道', 'KORVEX_STORE_RESERVE'],
  ['淘宝闪购', 'ELEME_FOOD'],
  ['美团外卖', 'MEITUAN_FOOD'],
  ['美团闪购', 'MEITUAN_SHANGOU'],
  ['抖音随心团', 'DY_FLEXIBLE_GROUP'],
  ['餐道', 'CAN_DAO'],
  ['京东外卖', 'JDWM'],
];

export const ORDER_TYPES: Kinds<number> = [
  ['普通订单', 0],
  ['多人拼团', 10],
  ['分销供货', 3],
  ['分销买家', 600007],
  ['酒店', 35],
  ['积分兑换', 600001],
  ['代付订单', 600002],
  ['送礼订单', 1],
  ['送礼社群', 600005],
  ['心愿订单', 5],
  ['扫码点单', 106],
  ['自助结账', 107],
  ['维权订单', 600003],
  ['周期购', 600004],
  ['社区团购', 600009],
  ['知识付费', 75],
  ['扫码收款', 6],
  ['门店预定', 600006],
  ['0元抽奖', 600008],
  ['实体卡', 600010],
  ['集点卡兑换', 600012],
  ['定金预售', 27],
];
