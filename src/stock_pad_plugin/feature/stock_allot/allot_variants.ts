import {
  type AllotOrderType,
  StockAllotStatus,
} from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';

/** Whether this store receives, or sends. */
export type StockAllotWay = 'allotIn' | 'allotOut';

/** What a clerk can have the right to. */
export type StockAllotOrderPermissions = Record<
  'newOrder' | 'outOrder' | 'inOrder' | 'closeOrder' | 'checkOrder' | 'revertOrder',
  boolean
>;

/** What differs between the pages of transfers. */
export interface AllotVariant {
  /** Which transfers the list asks for. */
  orderType: AllotOrderType;
  listTitle: string;
  newTitle: string;
  editTitle: string;
  detailTitle: string;
  /** What the popup with the header calls it. */
  receiptName: string;
  /** Which side of the transfer this store is on; null lets the clerk choose, and the type of the transfer, too. */
  way: StockAllotWay | null;
  /** The field by which the list asks for this store's own ones. */
  ownField: 'from_lpn_id' | 'to_lpn_id' | null;
  /** The status that the list can be filtered by, besides those that all have. */
  statuses: StockAllotStatus[];
  /** Whether lists and details say when the goods should be there. */
  hasArrival: boolean;
  editRoute: string;
  /** The names of the rights. */
  permissions: Record<keyof StockAllotOrderPermissions, string>;
}

const { checkPending, outPending, inPending } = StockAllotStatus;

export const allotVariants = {
  apply: {
    orderType: 'apply',
    listTitle: '库存调拨',
    newTitle: '新建库存调拨',
    editTitle: '编辑库存调拨',
    detailTitle: '调拨单详情',
    receiptName: '调拨单',
    way: null,
    ownField: null,
    statuses: [checkPending, outPending, inPending],
    hasArrival: true,
    editRoute: '//stock/allot_order_edit',
    permissions: {
      newOrder: 'PERM_STOCK_ALLOT_EDIT',
      checkOrder: 'PERM_STOCK_ALLOT_CHECK',
      outOrder: 'PERM_STOCK_ALLOT_OUT',
      inOrder: 'PERM_STOCK_ALLOT_IN',
      closeOrder: 'PERM_STOCK_ALLOT_CLOSE',
      revertOrder: 'PERM_STOCK_ALLOT_REVERT',
    },
  },
  /** Asked for by the store that sends. */
  send: {
    orderType: 'out',
    listTitle: '调拨发货单',
    newTitle: '新建调拨发货单',
    editTitle: '编辑调拨发货单',
    detailTitle: '调拨发货单详情',
    receiptName: '调拨发货单',
    way: 'allotOut',
    ownField: 'from_lpn_id',
    statuses: [outPending],
    hasArrival: false,
    editRoute: '//stock/allot_send_order_edit',
    permissions: {
      newOrder: 'PERM_STOCK_ALLOT_OUT_EDIT',
      checkOrder: 'PERM_STOCK_ALLOT_OUT_CHECK',
      outOrder: 'PERM_STOCK_ALLOT_OUT_OUT',
      inOrder: 'PERM_STOCK_ALLOT_IN',
      closeOrder: 'PERM_STOCK_ALLOT_OUT_CLOSE',
      revertOrder: 'PERM_STOCK_ALLOT_OUT_REVERT',
    },
  },
  /** Asked for by the store that receives. */
  accept: {
    orderType: 'receive',
    listTitle: '调拨收货单',
    newTitle: '新建调拨收货单',
    editTitle: '编辑调拨收货单',
    detailTitle: '调拨收货单详情',
    receiptName: '调拨收货单',
    way: 'allotIn',
    ownField: 'to_lpn_id',
    statuses: [inPending],
    hasArrival: false,
    editRoute: '//stock/allot_accept_order_edit',
    permissions: {
      newOrder: 'PERM_STOCK_ALLOT_IN_EDIT',
      checkOrder: 'PERM_STOCK_ALLOT_IN_CHECK',
      outOrder: 'PERM_STOCK_ALLOT_OUT',
      inOrder: 'PERM_STOCK_ALLOT_IN_IN',
      closeOrder: 'PERM_STOCK_ALLOT_IN_CLOSE',
      revertOrder: 'PERM_STOCK_ALLOT_IN_REVERT',
    },
  },
} satisfies Record<string, AllotVariant>;
