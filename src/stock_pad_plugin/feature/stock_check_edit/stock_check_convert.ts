/*
 * Describes a stock check to the shared order editor: how it is opened and loaded, what its
 * header, tabs and bottom bar show, when a line counts as complete and how the order is saved.
 * Picking goods comes from checkPicking, scanning from CheckScanPresenter, and the figures from
 * check_figures. Drafts and finished checks go through the same commit request and differ in
 * isDraft, which also loosens the test of the lines.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { StockReceiptSubmitTracker } from '@/stock_common_plugin/common/utils/event_tracker/event_tracker';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import type { EditableLotCode } from '@/stock_common_plugin/feature/product/model/editable_lot_code';
import type { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import { CheckOrderDetailGoodsRequest } from '@/stock_common_plugin/feature/stock_check/model/check_order';
import { checkChanges } from '@/stock_common_plugin/feature/stock_check/service/check_changes';
import { CheckService } from '@/stock_common_plugin/feature/stock_check/service/check_service';
import { id } from '@/toolkit/model';
import { copyWith } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import { checkStockTotalConstraint } from '../../common/in_out_edit/check_stock_total_constraint';
import { commitButton, draftButton } from '../../common/widget/stock_receipt/edit/bottom_bar_state';
import {
  StockReceiptEditBasicInfoBuilder as Builder,
  type OrderEditKind,
} from '../../common/widget/stock_receipt/edit_main';
import { checkColumns } from './check_columns';
import { computeTabData, descText, showRetailAmountFor } from './check_figures';
import { type CheckEditState, openCheck } from './check_order';
import { checkReceipt } from './check_receipt';
import { CheckScanPresenter } from './check_scan_presenter';
import { confirmCheck } from './confirm_check';
import { checkPicking } from './pick_goods';
import { CheckEditAction } from './select_template';

type Line = CheckOrderGoods;

/** A saved check goes by what it was saved with. */
const showRetailPrice = ({ originalItems, goodsList }: CheckEditState) =>
  showRetailAmountFor(originalItems.length > 0 ? originalItems : goodsList);

/** A draft can leave open what was open when it was loaded: a check that others have begun is saved half-way. */
function isMatchCheck({ originalItems }: CheckEditState, line: Line, isDraft: boolean): boolean {
  // For a finished check saved stays undefined, so nothing that was open before is excused.
  const saved = isDraft ? originalItems.find(({ uniqueId }) => uniqueId === line.uniqueId) : undefined;
  // Compared with false on purpose: a line that was not in the loaded check gives undefined, so
  // goods added since then have to be counted even for a draft.
  if (!line.isLotCodeItem) return line.isCounted || saved?.isCounted === false;
  // The same for a lot, found by its code: one that is new to the line is not excused.
  const wasOpen = ({ lotCode }: EditableLotCode) =>
    saved?.editableLotCodes.find((lot) => lot.lotCode === lotCode)?.isCounted === false;
  const lots = line.editableLotCodes;
  // The length is tested because every() is true for an empty list; a line without lots doesn't
  // pass, not even in a draft. If lot A was loaded uncounted and B has been counted now, a draft
  // passes and a finished check doesn't.
  return lots.length > 0 && lots.every((lot) => (lot.lotCode && lot.isCounted) || wasOpen(lot));
}

/**
 * Three lines give "盘盈 3", none just "盘盈".
 */
const segmentTitle = (name: string, { length }: readonly Line[]) => (length > 0 ? `${name} ${length}` : name);

/** A check that the shop has begun itself: the clerk counts, and the stock follows. */
export const StockCheckConvert: OrderEditKind<CheckEditState> = {
  ...checkPicking,
  bizType: 'stockCheck',
  initState: openCheck,
  // The editor's own store, in which chooseLots looks up a lot number that the clerk types.
  init: async () => ({ warehouseId: id.required.read(await RetailAccount.getLpnId(), 'the store') }),
  // A new check has nothing to load. Of a saved one only remark, template and goods are taken from
  // the server; start time, blindness and lot support stay as openCheck has set them.
  async requestOrderDetail({ editType, bizBillNo, detail }) {
    if (editType !== StockReceiptOrderEditType.edit) return {};
    const saved = await CheckService.querySavedCheck(bizBillNo ?? '');
    const { remark, templateNo, templateName, stockCheckItems } = saved;
    // Those that the opener shows may be older, and would take the place of these.
    return {
      detail: copyWith(detail, { remark, templateNo, templateName }),
      goodsList: stockCheckItems ?? [],
    };
  },

  numberOfNew: ({ detail }) => detail.bizBillNo,

  title({ editType }) {
    const isNew = editType === StockReceiptOrderEditType.create;
    return `${isNew ? '新建' : '编辑'}${StockPermUtils.isNewSupplyChain ? '库存盘点单' : '日常盘点'}`;
  },
  buildBasicInfo: ({ detail }) => [
    ...(detail.bizBillNo ? [{ label: '单据号', value: detail.bizBillNo }] : []),
    { label: '盘点开始时间', value: DateFormatUtils.toDateAndTime(detail.businessTime) ?? '-' },
    Builder.remark(detail.remark),
    ...(detail.templateName ? [{ label: '盘点模板', value: detail.templateName }] : []),
  ],
  headerLink: { title: '盘点模板', action: CheckEditAction.onSelectTemplate() },
  initReceiptView: checkReceipt,
  /** The order's number may have come while the popup was open. */
  onModifyBasic: async ({ detail: { bizBillNo } }, detail) => ({ detail: copyWith(detail, { bizBillNo }) }),

  // A blind check has no tabs, as they would tell which goods differ from the books. Lines that
  // nobody has counted stand under '全部' alone, so the other three may add up to less: of 5 lines
  // with 2 uncounted, they share 3.
  segments({ detail, goodsList }) {
    if (detail.isBlindCheck) return null;
    const { normal, gain, loss } = computeTabData(goodsList);
    return [
      { key: 'all', title: segmentTitle('全部', goodsList), lines: null },
      { key: 'normal', title: segmentTitle('盘平', normal), lines: normal },
      { key: 'gain', title: segmentTitle('盘盈', gain), lines: gain },
      { key: 'loss', title: segmentTitle('盘亏', loss), lines: loss },
    ];
  },
  /** Where lines are mended there are no prices. */
  initGoodsSegment: (order) => checkColumns(order, !order.goods.showError && showRetailPrice(order)),
  // The text covers the whole order, whichever tab is open. In a blind check descText ends after
  // the total, whatever showRetailPrice says.
  bottomBar: (order) => ({
    desc: descText(order.goodsList, {
      isBlindCheck: order.detail.isBlindCheck,
      showRetailPrice: showRetailPrice(order),
    }),
    buttons: [commitButton('完成盘点'), draftButton],
  }),

  newLinesOnTop: 'all',
  scanPresenter: CheckScanPresenter,

  orderItemIsMatchCheck: isMatchCheck,
  // An empty order is answered first, so the limit on totals is only tested where there are lines.
  checkGoods: ({ goodsList }) =>
    goodsList.length === 0 ? '请添加商品' : checkStockTotalConstraint(goodsList),
  confirm: confirmCheck,
  lineChanges: checkChanges,
  // Only the totals of the answer are used, so one page with a single line is enough.
  async savedTotals({ bizBillNo }) {
    const request = CheckOrderDetailGoodsRequest(bizBillNo ?? '', { pageNo: 1, pageSize: 1 });
    const { totalSize, totalNum } = await CheckService.checkOrderDetail(request);
    return { kinds: totalSize, amount: totalNum };
  },
  // The loaded lines go along as savedLines beside the present ones. The number is marked once the
  // commit has come back; if that throws, neither the mark nor the success text follows.
  async createCommitRequest({ detail, goodsList, originalItems: savedLines, openRequests }, isDraft) {
    const options = { isFinished: !isDraft, savedLines, openRequests };
    StockReceiptSubmitTracker.markNumber(await CheckService.commitCheckOrder(detail, goodsList, options));
    return isDraft ? '保存成功' : '提交成功';
  },
};
