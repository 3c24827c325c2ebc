import type { AllotOrderType } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';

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
  /** Whether somebody says when the goods should be there. */
  hasArrival: boolean;
  editRoute: string;
  /** The names of the rights. */
  permissions: Record<keyof StockAllotOrderPermissions, string>;
}

export const allotVariants = {
  apply: {
    orderType: 'apply',
    listTitle: '库存调拨',
    newTitle: '新建库存调拨',
    editTitle: '编辑库存调拨',
    detailTitle: '调拨单详情',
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
} satisfies Record<string, AllotVariant>;
