import { ListExt } from '@/common_plugin/utils/list_ext';
import type { GoodsRow } from '@/common_plugin/widget/goods_grid';
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockNumericConstraint } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { GoodsSpuModel, Skus } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import type { Anchor } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import type { GoodsPicking } from '../../common/widget/stock_receipt/edit_main/order_edit_kind';
import { fromLibraryByStage } from '../../common/widget/stock_receipt/goods_select/goods_select_state';
import { checkSkuColumns } from './check_columns';
import { figuresOf } from './check_figures';
import type { CheckEditState } from './check_order';
import { chooseLots, chooseSerialNos, enterAmount, inTurn } from './choose_parts';

type Line = CheckOrderGoods;

const { decimalText, toAmountStr } = StockNumberConvert;
const MOST = Number(StockNumericConstraint.maxValue);

const totalOf = (lines: readonly Line[]) => lines.reduce((sum, line) => sum + figuresOf(line).counted, 0);

/** In the panel of its kinds each begins with 0, so that a plus makes it 1. */
const lineModel = {
  convertFromSpuModel(spu: GoodsSpuModel, sku: Skus) {
    const stockNum = (spu.isNonSpec ? spu.stockNum : null) ?? sku.stockNum;
    const line = CheckOrderGoods.convertFromSpuModel(spu, copyWith(sku, { stockNum }));
    return Object.assign(line, { realAmountStr: line.isLotCodeItem ? '' : '0' });
  },
};

/** "99+" from 100 on. */
function badges(goodsList: readonly Line[]) {
  const bySpu = ListExt.groupBy(goodsList, ({ spuId }) => spuId);
  return ({ spuId }: { spuId: Line['spuId'] }) => {
    const total = totalOf(bySpu.get(spuId) ?? []);
    return total >= 100_000 ? '99+' : toAmountStr(total);
  };
}

/** One more of the last lot, or of the goods. New goods with several units are asked for. */
function countTap({ goodsList }: CheckEditState, line: Line) {
  if (line.isSerialItem) return;
  const lots = line.editableLotCodes;
  const lot = lots[lots.length - 1];
  if (lot) lot.appLotCodeAmount = Math.min(lot.appLotCodeAmount + 1, MOST);
  if (line.isLotCodeItem) return;
  const isNew = !goodsList.some(({ uniqueId }) => uniqueId === line.uniqueId);
  line.appCheckAmount = isNew && line.isMultiUnit ? null : Math.min(line.appCheckAmount + 1, MOST);
}

/** What has to be asked about a line that was tapped: a tap doesn't say which lot it is, or which thing. */
function questionOf(line: Line) {
  if (line.isSerialItem) return line.appSerialNos.length === 0 ? chooseSerialNos : null;
  if (line.isLotCodeItem) return line.editableLotCodes.length === 0 ? chooseLots : null;
  return line.isCounted ? null : (anchor: Anchor) => enterAmount(anchor, line);
}

/**
 * Without an answer, also where the question has failed, a goods that was tapped doesn't come in: counted as none, it
 * would be written off.
 */
async function askForCount(
  order: CheckEditState,
  anchor: Anchor,
  line: Line,
  row: GoodsRow<Line>,
  isNew: boolean,
) {
  const ask = questionOf(line);
  if (!ask) return;
  let answer: Awaited<ReturnType<typeof ask>> = null;
  try {
    answer = await inTurn(order, () => ask(anchor, order, line));
  } finally {
    row.change((now) => {
      answer?.(now);
      return answer || !isNew || now.appAmount > 0 ? now : null;
    });
  }
}

/** How goods are picked beside a check. What the books have of them comes with the goods. */
export const checkPicking: GoodsPicking<CheckEditState> = {
  abilityCode: StockAbilityCode.stockCheck,
  lineModel,
  queryLineStock: async (_, skuIds) => new Map(skuIds.map((skuId) => [skuId, new StockInfo({})])),
  picker: ({ detail, goodsList, goodsSearch }) => ({
    searchHintText: '输入商品名称或条码(支持条码后4位)',
    search: goodsSearch,
    stockText: detail.isBlindCheck ? () => '***' : undefined,
    badgeOf: badges(goodsList),
    createGoodsRequest: fromLibraryByStage,
  }),

  countTap,
  getMaxValue: () => MOST * 1000,
  onSpuSelect: askForCount,

  convertSkuHeaderItem: (order, { isLotCodeItem, isSerialItem }) =>
    checkSkuColumns(order, isLotCodeItem && !isSerialItem),
  marksCounted: true,
  skuDesc: (_, lines) => `共 ${lines.length} 种，总数 ${decimalText(totalOf(lines))}`,
  checkSkus: (lines) =>
    lines.length > 0 && lines.every((line) => line.isLotCodeItem || line.isCounted) ? null : '请输入实盘数量',
};
