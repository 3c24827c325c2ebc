export interface PrintScene {
  /** The id of its print templates. */
  readonly scene: string;
  /** The ticket's name as the user knows it. */
  readonly desc: string;
  /** Its key in what the server says of print sources; empty for the tickets of a split order. */
  readonly printSourceApiDesc: string;
}

const ticket = (scene: string, desc: string, printSourceApiDesc = ''): PrintScene => ({
  scene,
  desc,
  printSourceApiDesc,
});

/** All kinds of tickets. */
export const PrintSceneEnum = {
  shopping: ticket('shopping-receipt-v1', '购物小票', 'SHOPPING'),
  refund: ticket('refund-receipt-v1', '退货(款)小票', 'REFUND'),
  recharge: ticket('recharge-receipt-v1', '储值小票', 'RECHARGE'),
  storeGoods: ticket('store-goods-receipt-v1', '存件小票', 'STORE'),
  takeGoods: ticket('take-goods-receipt-v1', '取件小票', 'TAKE'),
  picking: ticket('picking-receipt', '拣货小票', 'PICKING'),
  delivery: ticket('delivery-receipt', '发货小票', 'DELIVERY'),
  handover: ticket('handover-receipt', '交班小票', 'HANDOVER'),
  separateTotal: ticket('separate-total-receipt-v2', '分单汇总小票'),
  separateSub: ticket('separate-sub-receipt-v2', '分单拆分小票'),
  exchange: ticket('exchange-goods-receipt-v1', '换货小票', 'EXCHANGE_GOODS'),
  separateMealTotal: ticket('separate-meal-total-receipt', '分单加菜汇总小票'),
  separateMealSub: ticket('separate-meal-sub-receipt', '分单加菜拆分小票'),
  transferTableReceipt: ticket('transfer-table-receipt', '转台小票', 'TRANSFER_TABLE'),
  hangPay: ticket('hang-pay-receipt', '挂账小票', 'HANG_PAY'),
  dailyReport: ticket('daily-report-receipt', '日结小票', 'DAILY'),
  hangOrder: ticket('pend-order-receipt', '挂单小票', 'HANG_ORDER'),
  preStatement: ticket('pre-statement-receipt', '预结单小票', 'PRE_STATEMENT'),
} as const;

const scenes: readonly PrintScene[] = Object.values(PrintSceneEnum);

function sceneWith(key: 'scene' | 'desc', text: string): PrintScene {
  const found = scenes.find((scene) => scene[key] === text);
  if (!found) throw new RangeError(`No ticket has the ${key} "${text}".`);
  return found;
}

export const euumFromScene = (scene: string) => sceneWith('scene', scene);
export const euumFromDesc = (desc: string) => sceneWith('desc', desc);

const byApiDesc = new Map<string, PrintScene>([
  ...scenes.map((scene) => [scene.printSourceApiDesc, scene] as const),
  ['SUB_RECEIPT', PrintSceneEnum.separateTotal],
  ['SEPARATE_TOTAL', PrintSceneEnum.separateTotal],
  ['SEPARATE_SUB', PrintSceneEnum.separateSub],
  ['SEPARATE_MEAL_TOTAL', PrintSceneEnum.separateMealTotal],
  ['SEPARATE_MEAL_SUB', PrintSceneEnum.separateMealSub],
]);
byApiDesc.delete('');

/** What the keys of the server's print sources stand for; a key that isn't known stands for itself. */
export const PrintSceneUtil = {
  getTicketNameByScene: (key: string) => byApiDesc.get(key)?.desc ?? key,
  getSceneByApiDesc: (key: string) => byApiDesc.get(key)?.scene ?? key,
};
