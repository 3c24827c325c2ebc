/*
 * Lists the stock pages as one menu group and looks up, for those that need it, a fitting record
 * in the demo shop's rows. The finders run when the arguments are asked for, so they follow the
 * current rows, store and settings. Where no record fits they throw nothing: the arguments are
 * then an empty object or hold an undefined field.
 */
import { readDeclared } from '../host/settings';
import { currentStore } from '../shop/organisation/stores';
import { BUSINESS } from '../shop/stock/business';
import { TRANSFER_STATUS } from '../shop/stock/first_transfers';
import { goods, nameOf, specText } from '../shop/stock/goods';
import { type NotifyOrder, notifyOrders, receiptOf } from '../shop/stock/notify_orders';
import { transfers } from '../shop/stock/transfers';
import { menuGroup } from './pages';

/** What the host says of the goods whose page it opens. */
const ofFirstGood = () => {
  const [good] = goods.rows;
  // With no goods at all the arguments are empty, so nameOf and specText are not called without
  // goods.
  return good ? { skuNo: good.skuNo, name: nameOf(good), specifications: specText(good) } : {};
};

const { draft, refused, toSend, toReceive } = TRANSFER_STATUS;

/** One that this store sends, or receives. */
const ofTransfer = (wanted: number, side: 'fromId' | 'toId') => () => {
  // The first call fixes status and side, the second one searches. The store is asked for on each
  // search, so a change of store counts at once. With draft and 'fromId', a draft leaving this
  // store is found, while a draft on its way to this store is passed over.
  const found = transfers.rows.find((one) => one.status === wanted && one[side] === currentStore().id);
  return found ? { bizBillNo: found.billNo } : {};
};

/** What a customer has brought back, and nobody has begun to receive. */
const ofFirstReturn = () => {
  // Whether a return is new depends on receiptOf finding nothing for it; once a receipt exists,
  // the next return in the rows is taken.
  const isNew = (order: NotifyOrder) => order.business === BUSINESS.returnIn && !receiptOf(order);
  // The number is undefined when no such return is left.
  return { returnOrderNo: notifyOrders.rows.find(isNew)?.billNo };
};

/** How the shop counts. */
const checkSettings = () => ({
  isBlindCheck: !readDeclared('STOCK/STOCK_CHECK_VISIBILITY'),
  lotSupport: readDeclared('PRODUCT/product_lot_manage'),
});

/**
 * The same draft sent from this store serves both the request editor and the sending editor.
 * Refused transfers and those to be received are sought from the receiving side.
 */
export default menuGroup({
  title: '库存',
  order: 10,
  pages: {
    '//stock/stock_flow': { title: '库存流水', args: ofFirstGood },
    '//stock/loss_statistic': '报损统计',
    '//stock/purchase_enter_main': '采购入库',
    '//stock/purchase_in_order_edit': '编辑采购入库单',
    '//stock/allot_order_display': '调拨单',
    '//stock/allot_order_edit': { title: '编辑调拨申请', args: ofTransfer(draft, 'fromId') },
    '//stock/allot_receive_order_display': '调拨收货单',
    '//stock/allot_accept_order_edit': { title: '编辑调拨收货单', args: ofTransfer(refused, 'toId') },
    '//stock/allot_order_in': { title: '调拨入库', args: ofTransfer(toReceive, 'toId') },
    '//stock/allot_send_order_display': '调拨发货单',
    '//stock/allot_send_order_edit': { title: '编辑调拨发货单', args: ofTransfer(draft, 'fromId') },
    '//stock/allot_order_out': { title: '调拨出库', args: ofTransfer(toSend, 'fromId') },
    '//stock/allot_error_order_display': '调拨失败任务',
    '//stock/check_order_display': '盘点单',
    '//stock/check_daily_order_edit': { title: '编辑盘点单', args: checkSettings },
    '//stock/shotcut/stock_check_create': { title: '快捷新建盘点', args: ofFirstGood },
    '//stock/loss_out_order_display': '报损单',
    '//stock/loss_out_edit': '编辑报损单',
    '//stock/shotcut/loss_out_order_create': { title: '快捷新建报损', args: ofFirstGood },
    '//stock/manufacture_order_display': '加工单',
    '//stock/manufacture_order_edit': '编辑加工单',
    '//stock/manufacture_order_create': '新建加工单',
    '//stock/shotcut/manufacture_order_create': {
      title: '快捷新建加工',
      // Found by its displayed name: if the goods are renamed, skuNo becomes undefined.
      args: () => ({ skuNo: goods.rows.find((good) => nameOf(good) === '水果拼盘')?.skuNo }),
    },
    '//stock/demand_apply_order_display': '要货申请单',
    '//stock/demand_apply_order_edit': '编辑要货申请',
    '//stock/demand_apply_edit_template': '自定义列设置',
    '//stock/other_in_order_display': '其他入库单',
    '//stock/other_in_order_edit': '编辑其他入库',
    '//stock/other_out_order_display': '其他出库单',
    '//stock/other_out_order_edit': '编辑其他出库',
    '//stock/out/order_list': '选择出库单',
    '//stock/sale_return_in_order_display': '销售退货入库单',
    '//stock/sale_return_in_order_edit': { title: '编辑退货入库', args: ofFirstReturn },
  },
});
