/*
 * Lists the transfer movements that failed on the server and shows the goods behind each failure,
 * with a button to do the movement by hand. The kind object tells the shared display page how to
 * load, name and draw the tasks. Opening a task loads its first page of failed lines into a
 * `FailedOrder`, and further pages are appended to that. The bottom bar offers a button by the
 * task's direction and this shop's side, and the effects pass the bill number of the open order to
 * `jumpOrderInOut`.
 */
import { type GoodsColumn, GoodsGrid } from '@/common_plugin/widget/goods_grid';
import {
  FlowOperateType,
  type StockScmFlowFailedTask,
} from '@/stock_common_plugin/common/model/stock_scm_flow_failed_task';
import { StockScmService } from '@/stock_common_plugin/common/service/scm/stock_scm_service';
import { NOT_ALLOWED } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import type { ErrorItems } from '@/stock_common_plugin/feature/stock/model/order_error_items';
import { actionTypes, effectTable, payload } from '@/toolkit/page_store';
import { Goods } from '../../../common/widget/stock_receipt/detail/goods';
import { goodsCell } from '../../../common/widget/stock_receipt/detail/goods_cells';
import { Header } from '../../../common/widget/stock_receipt/detail/sections';
import type {
  OpenOrder,
  OrderDisplayKind,
  OrderLines,
} from '../../../common/widget/stock_receipt/display_main/order_display_kind';
import { orderDisplayPage } from '../../../common/widget/stock_receipt/display_main/order_display_page';
import type { OrderDisplayState } from '../../../common/widget/stock_receipt/display_main/order_display_state';
import { allotVariants, type StockAllotOrderPermissions } from '../allot_variants';
import { jumpOrderInOut } from '../jump_order_in_out';
import { type AllotDisplayShop, allotDisplayShop } from '../order_display/allot_display_shop';

type Task = StockScmFlowFailedTask;

/** A movement that the server could not book, with the goods that kept it from that. */
interface FailedOrder {
  task: Task;
  lines: readonly ErrorItems[];
}

const ErrorOrderDetailAction = actionTypes('ErrorOrderDetailAction', {
  onOrderOut: payload(),
  onOrderIn: payload(),
});

/**
 * Whatever is not `In` gets the title for going out, also a task without a type, while the bottom
 * bar asks for `Out` exactly.
 */
const titleOf = ({ operateType }: Task) => (operateType === FlowOperateType.In ? '入库失败' : '出库失败');

const failedLines: OrderLines<FailedOrder, unknown> = {
  pageSize: 20,
  of: ({ lines }) => lines,
  // Nothing says how many there are.
  areAll: () => false,
  // Makes a new order with the fetched lines behind those already there and leaves the one passed
  // in as it was. Pages must come in order and once each, since nothing here sorts or drops
  // duplicates: 20 lines and a page of 7 make 27.
  async withPage({ task, lines }, pageNo) {
    const more = await StockScmService.fetchErrorTaskGoodsList(task.serialNo ?? '', pageNo);
    return { task, lines: [...lines, ...more] };
  },
};

const columns: GoodsColumn<ErrorItems>[] = [
  {
    title: '商品',
    width: 440,
    cell: goodsCell,
  },
  { title: '异常原因', cell: ({ errorMsg }) => errorMsg || '-' },
];

const FailedDetail = ({ order: { task, lines }, dispatch, sideways }: OpenOrder<FailedOrder, unknown>) => (
  <>
    <Header title={titleOf(task)} billNo={task.bizBillNo ?? ''} dispatch={dispatch} />
    <Goods title="异常商品" emptyText={lines.length === 0 && '暂无异常商品明细'}>
      <GoodsGrid columns={columns} lines={lines} sideways={sideways} />
    </Goods>
  </>
);

export const StockAllotErrorOrderDetailConvert: OrderDisplayKind<Task, FailedOrder, AllotDisplayShop> = {
  title: '失败单据',
  hears: 'transfer',
  /** The list that opens it has other names for the rights than others. */
  async init(args: { permissions?: StockAllotOrderPermissions }) {
    // The shop is read as the apply variant, but rights handed in by the opening page go before
    // the shop's own, which serve only when none were given.
    const shop = await allotDisplayShop(allotVariants.apply);
    return { ...shop, permissions: args.permissions ?? shop.permissions };
  },
  list: () => ({ emptyText: '暂无调拨单', filters: [], hasSearch: false, showBack: true }),
  requestList: async ({ page }) => ({ items: await StockScmService.fetchErrorTaskList(page) }),
  keyOf: ({ serialNo }) => serialNo ?? '',
  // The remark carries the error's message only where `errorType` is 1. With another type, or no
  // error at all, it is a dash, and the reasons stand at the single lines of the detail.
  convertToPageItem: (task) => ({
    bizBillNo: task.bizBillNo ?? '',
    status: { text: titleOf(task), style: 'warning' },
    contents: [
      { title: '调出仓库/门店', content: task.fromLpnName },
      { title: '调入仓库/门店', content: task.toLpnName },
      { title: '备注', content: task.error?.errorType === 1 ? task.error.errorMsg : '-' },
    ],
    description: [],
  }),

  // Page 1 is laid on an order without lines, so the first load and the later ones go through the
  // same code.
  requestOrderDetail: (task) => failedLines.withPage({ task, lines: [] }, 1, null),
  lines: failedLines,
  detailTitle: () => '失败明细',
  convertDetail: (open) => <FailedDetail {...open} />,
  // At most one button shows, as a task has one direction. A failed going out is offered only to
  // the shop that the goods leave, a failed coming in only to the one they go to. Without the
  // right the button stays visible but disabled, with a tip.
  bottomBar: ({ task }, { lpnId, permissions }) => [
    {
      title: '调拨出库',
      action: ErrorOrderDetailAction.onOrderOut(),
      style: 'major',
      visible: task.operateType === FlowOperateType.Out && task.fromLpnId === lpnId,
      enabled: permissions.outOrder,
      disabledTip: NOT_ALLOWED,
    },
    {
      title: '调拨入库',
      action: ErrorOrderDetailAction.onOrderIn(),
      style: 'major',
      visible: task.operateType === FlowOperateType.In && task.toLpnId === lpnId,
      enabled: permissions.inOrder,
      disabledTip: NOT_ALLOWED,
    },
  ],
};

const effects = effectTable<OrderDisplayState<Task, FailedOrder, AllotDisplayShop>>()
  .on(ErrorOrderDetailAction.onOrderOut, ({ anchor, state }) =>
    jumpOrderInOut(anchor, 'out', state.order.value?.task.bizBillNo ?? ''),
  )
  .on(ErrorOrderDetailAction.onOrderIn, ({ anchor, state }) =>
    jumpOrderInOut(anchor, 'in', state.order.value?.task.bizBillNo ?? ''),
  );

/** The transfers that the server should have booked by itself, to be done by hand. */
export const StockAllotErrorOrderDetailPage = orderDisplayPage(StockAllotErrorOrderDetailConvert, effects);
