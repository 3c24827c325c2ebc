/** Lines of what is made, and of what it is made of. */
export enum ManufactureGoodsType {
  product = 1,
  materail = 2,
}

/** How far an order is, or one of its products. */
export enum ManufactureOrderStatus {
  /** Chosen in filters only. */
  all = -1,
  createing = 0,
  finished = 1,
  exception = 2,
  waiting = 3,
  processing = 4,
  closed = 5,
  partFinished = 11,
}

export const ManufactureOrderStatusText: Record<ManufactureOrderStatus, string> = {
  [ManufactureOrderStatus.all]: '全部',
  [ManufactureOrderStatus.createing]: '创建中',
  [ManufactureOrderStatus.finished]: '加工完成',
  [ManufactureOrderStatus.exception]: '加工异常',
  [ManufactureOrderStatus.waiting]: '待加工',
  [ManufactureOrderStatus.processing]: '加工中',
  [ManufactureOrderStatus.closed]: '已作废',
  [ManufactureOrderStatus.partFinished]: '部分完成',
};

export enum ManufactureOrderType {
  /** Made already, and booked at once. */
  manufactureComplete = 1,
  manufacturePlan = 2,
}

export const ManufactureOrderTypeText: Record<ManufactureOrderType, string> = {
  [ManufactureOrderType.manufactureComplete]: '完工入库',
  [ManufactureOrderType.manufacturePlan]: '计划加工',
};
