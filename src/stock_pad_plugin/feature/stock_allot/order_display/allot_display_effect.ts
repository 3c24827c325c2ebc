import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { DialogButtonStyle, KQDialog, KQLoading, KQToast } from '@/qelkitplugins_ui';
import type {
  AllotOrder,
  AllotOrderPageItem,
} from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import { StockAllotService } from '@/stock_common_plugin/feature/stock_allot/service/service';
import { openPage } from '@/toolkit/page_container';
import { actionTypes, type EffectContext, effectTable, payload } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../common/definition/order_display_action';
import { showSerialNos } from '../../../common/widget/serial_nos_list_widget';
import type { OrderDisplayState } from '../../../common/widget/stock_receipt/display_main/order_display_state';
import { StockOrderRevertEffect } from '../../../common/widget/stock_receipt/revert/stock_order_revert_effect';
import type { AllotVariant, StockAllotOrderPermissions } from '../allot_variants';
import { createTransfer } from '../apply/create_transfer';
import { jumpOrderInOut } from '../jump_order_in_out';
import type { AllotDisplayShop } from './allot_display_shop';
import type { AllotSerialsAsked } from './allot_goods_columns';
import { showLogistics } from './logistics_page';

type Context = EffectContext<OrderDisplayState<AllotOrderPageItem, AllotOrder, AllotDisplayShop>>;

export const AllotDisplayAction = actionTypes('AllotDisplayAction', {
  onOrderAgain: payload(),
  onOrderOut: payload(),
  onOrderIn: payload(),
  revert: payload(),
});

/** What only those may do who have the right to it. */
const allowed =
  (right: keyof StockAllotOrderPermissions, run: (context: Context) => unknown) => (context: Context) =>
    context.state.shop.value?.permissions[right]
      ? run(context)
      : KQToast.showError(context.anchor, '暂无此操作权限');

/** Buttons stand only below an open order. */
const billNoOf = ({ state }: Context) => state.order.value?.bizBillNo ?? '';

/** Does something to the open order, and loads the lists of transfers anew. */
async function change({ anchor }: Context, send: () => Promise<unknown>, done: string) {
  await KQLoading.during(anchor, send);
  KQToast.showSuccess(anchor, done);
  QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh('transfer'));
}

const close = (context: Context) => {
  const billNo = billNoOf(context);
  const send = () => change(context, () => StockAllotService.closeOrder(billNo), '作废成功');
  return KQDialog.showNormalDialog('调拨单作废后将无法继续编辑，确定作废调拨单吗？', null, [
    { title: '取消' },
    { title: '确定', style: DialogButtonStyle.main, onPressed: send },
  ]);
};

const accept = (context: Context) => {
  const billNo = billNoOf(context);
  return change(context, () => StockAllotService.reviewAllotOrder(billNo, true), '审核成功');
};

const reject = (context: Context) => {
  const billNo = billNoOf(context);
  const send = (reason: string) =>
    change(context, () => StockAllotService.reviewAllotOrder(billNo, false, reason), '驳回成功');
  return KQDialog.showInputDialog(
    '审核驳回',
    null,
    [{ title: '取消' }, { title: '确定', style: DialogButtonStyle.main, onPressed: send }],
    '请填写驳回原因告知申请的仓库/门店',
  );
};

const jump = (way: 'out' | 'in') => (context: Context) =>
  jumpOrderInOut(context.anchor, way, billNoOf(context));

/** The sender takes back what is on the way. */
async function revert({ anchor, state }: Context) {
  const { outBizBillNo = null, fromLpnId = null } = state.order.value ?? {};
  const message = '撤回后，调拨单将返回待调出状态，同时将自动生成一张调拨出库撤回单，返回原先的出库数量。';
  const request = { outBizBillNo: outBizBillNo ?? '', copySelf: false, fromLpnId };
  if ((await StockOrderRevertEffect.revert(anchor, request, message)) !== null)
    QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh('transfer'));
}

/** What was asked for once. */
const serialNos = new Map<string, string[]>();

async function showSerials({ skuId, bizBillNo, warehouseId }: AllotSerialsAsked, link: Element) {
  if (!bizBillNo) return;
  const key = `${skuId}+${bizBillNo}`;
  const things =
    serialNos.get(key) ??
    (await KQLoading.reading(link, async () => {
      const found = await AllotService.allotGoodsSerialNosByMultiSkuId([skuId], warehouseId, bizBillNo);
      return found.flatMap(({ serialNo }) => serialNo ?? []);
    }));
  if (!things) return;
  serialNos.set(key, things);
  await showSerialNos(link, things);
}

/** What can be done with transfers in their list. */
export function allotDisplayEffects(variant: AllotVariant) {
  const edit = (orderRenew: boolean) => (context: Context) =>
    openPage(context.anchor, variant.editRoute, { bizBillNo: billNoOf(context), orderRenew });
  return effectTable<Context['state']>()
    .on(
      OrderDisplayAction.createOrder,
      allowed('newOrder', ({ anchor }) => createTransfer(anchor, variant)),
    )
    .on(OrderDisplayAction.onOrderCancel, allowed('closeOrder', close))
    .on(OrderDisplayAction.onOrderAccept, allowed('checkOrder', accept))
    .on(OrderDisplayAction.onOrderReject, allowed('checkOrder', reject))
    .on(OrderDisplayAction.onOrderEdit, allowed('newOrder', edit(false)))
    .on(AllotDisplayAction.onOrderAgain, allowed('newOrder', edit(true)))
    .on(AllotDisplayAction.onOrderOut, allowed('outOrder', jump('out')))
    .on(AllotDisplayAction.onOrderIn, allowed('inOrder', jump('in')))
    .on(AllotDisplayAction.revert, allowed('revertOrder', revert))
    .on(OrderDisplayAction.onGoodsSerialDetail, (_, { line, link }) =>
      showSerials(line as AllotSerialsAsked, link as Element),
    )
    .on(OrderDisplayAction.onLogisticsDetail, ({ anchor, state }) => {
      if (state.order.value) void showLogistics(anchor, state.order.value);
    })
    .on(OrderDisplayAction.onNoticeTap, ({ anchor, state }) =>
      openPage(anchor, '//stock/allot_error_order_display', { permissions: state.shop.value?.permissions }),
    );
}
