/*
 * Builds the columns of a stock-out order's goods table and opens the layers in which a line's
 * lots, serial numbers and remark are edited. A line with lots shows one entry per lot in the lot,
 * amount and action columns; all three walk the same `appLotCodes`, so their entries stand in the
 * same order. Edits go through `row.change`, whose callback gets the current line, changes it in
 * place and returns it, or returns null to remove it.
 */
import type { GoodsColumn, GoodsRow } from '@/common_plugin/widget/goods_grid';
import { KQLoading } from '@/qelkitplugins_ui';
import { LotCodeService } from '@/stock_common_plugin/common/service/lot_code/lot_code_service';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { type InOutLotCode, toInOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import type { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { RemarkDialog } from '@/stock_pad_plugin/common/widget/remark_dialog';
import { StockCodeSelectPage } from '@/stock_pad_plugin/common/widget/stock_receipt/code_select/stock_code_select_page';
import {
  GoodsBasicItem,
  ItemActionInputMoreCell,
  ItemActionStepperCell,
  ItemMoreAction,
} from '@/stock_pad_plugin/common/widget/stock_receipt/edit/cells';
import { StockUniqueCodeSelectPage } from '@/stock_pad_plugin/common/widget/stock_receipt/unique_code_select/stock_unique_code_select_page';

type Line = StockOutOrderGoods;
type Column = GoodsColumn<Line>;

/**
 * Gives null, not an empty array, for a line without lots, because the cells go on with
 * `?.map(...) ?? fallback`. An empty array would pass the `??` and leave the cell blank.
 */
const lotsOf = ({ isLotCodeItem, appLotCodes }: Line) =>
  isLotCodeItem && appLotCodes.length > 0 ? appLotCodes : null;

/**
 * Offers the line's own lots first and already selected, then the other lots of the sku. With A on
 * the line and A and B on the server, the layer lists A as selected and B as not.
 */
export async function chooseLots(anchor: Element, line: Line, row: GoodsRow<Line>) {
  const own = line.appLotCodes;
  const all = await KQLoading.reading(anchor, () => LotCodeService.queryAllLotCode(line.skuId));
  // Lots on the line are left out here by code, or they would be listed twice. The line's own
  // objects are used for them, since these carry the amounts entered so far.
  const others = all?.filter(({ lotCode }) => !own.some((lot) => lot.lotCode === lotCode)) ?? [];
  const items = [...own, ...others.map(toInOutLotCode)].map((lot) => ({
    code: lot.lotCode ?? '',
    content: `可用库存：${lot.surplusNumStr ?? '-'}${line.unit ?? ''}`,
    info: lot,
    isSelected: own.includes(lot),
  }));
  // If the reading yields nothing, no layer opens and the line stays as it is.
  const chosen = all && (await StockCodeSelectPage.showModalPopup(anchor, items));
  // An empty array is truthy, so a choice of no lots does take all lots off the line.
  if (chosen)
    row.change((now) => {
      // The line is read again here because it may have changed while the layer was open. A lot
      // that stays keeps its current object and amount; only a lot new to the line comes from the
      // layer.
      now.appLotCodes = chosen.map(
        (lot) => now.appLotCodes.find(({ lotCode }) => lotCode === lot.lotCode) ?? lot,
      );
      return now;
    });
}

/**
 * The chosen numbers replace the whole list, so the current ones are passed in as selected.
 */
async function chooseSerialNos(anchor: Element, { skuId, appSerialNos }: Line, row: GoodsRow<Line>) {
  const options = { skuId, warehouseId: null, selectedCodes: appSerialNos };
  const chosen = await StockUniqueCodeSelectPage.showModalPopup(anchor, options);
  if (chosen) row.change((now) => Object.assign(now, { appSerialNos: chosen }));
}

async function writeRemark(anchor: Element, { productName, remark }: Line, row: GoodsRow<Line>) {
  const placeholder = `正在给${productName}备注，最多可备注100字`;
  const written = await RemarkDialog.show(anchor, { remark, placeholder });
  // Compared with null rather than tested for truth, so that an empty text can clear the remark.
  if (written !== null) row.change((now) => Object.assign(now, { remark: written }));
}

const goods: Column = {
  title: '商品',
  fixed: 'left',
  cell: ({ productName, specifications, skuNo, unit, remark }) => (
    <GoodsBasicItem
      title={productName}
      texts={[specifications, skuNo, `库存单位：${unit}`, remark && `备注：${remark}`]}
    />
  ),
};

const lots: Column = {
  title: '批号',
  // The serial check comes first: a line flagged both serial and lot shows serial numbers. A line
  // with neither flag shows a dash.
  cell(line, row) {
    if (line.isSerialItem)
      return (
        <ItemActionInputMoreCell
          text={line.appSerialNos.join('、')}
          placeHolder="选择唯一码"
          onPressed={(field) => chooseSerialNos(field, line, row)}
        />
      );
    if (!line.isLotCodeItem) return '-';
    const field = (text: string | null) => (
      <ItemActionInputMoreCell
        key={text}
        text={text}
        placeHolder="选择批号"
        onPressed={(cell) => chooseLots(cell, line, row)}
      />
    );
    // Each lot gets its own field, but every field opens the chooser for the whole line. Without
    // lots a single empty field remains to open it.
    return lotsOf(line)?.map(({ lotCode }) => field(lotCode)) ?? field(null);
  },
};

/**
 * Replaces the lot of this code by whatever `edit` returns: one lot keeps it, an empty array drops
 * it. From A and B, an empty result for B leaves A. The lot is found by code in the current line,
 * not by the object the cell was drawn with.
 */
const changeLot = (
  row: GoodsRow<Line>,
  { lotCode }: InOutLotCode,
  edit: (lot: InOutLotCode) => InOutLotCode[],
) =>
  row.change((now) => {
    now.appLotCodes = now.appLotCodes.flatMap((lot) => (lot.lotCode === lotCode ? edit(lot) : lot));
    return now;
  });

const amount: Column = {
  title: '出库数量',
  // With lots, each has its own stepper, capped at that lot's surplus. A serial or lot line
  // without chosen lots shows its amount as plain text, and other lines edit the amount of the
  // whole line. Zero is marked as an error only once `row.showError` is set.
  cell: (line, row) =>
    lotsOf(line)?.map((lot) => (
      <ItemActionStepperCell
        key={lot.lotCode}
        value={lot.stockNumStr ?? '0'}
        maxValue={Number(lot.surplusNumStr)}
        errorText={row.showError && lot.appLotCodeAmount <= 0 ? '数量不能为0' : null}
        onChanged={(stockNumStr) => changeLot(row, lot, (now) => [Object.assign(now, { stockNumStr })])}
      />
    )) ??
    (line.isSerialItem || line.isLotCodeItem ? (
      line.appStockOutAmountStr
    ) : (
      <ItemActionStepperCell
        value={line.appStockOutAmountStr}
        errorText={row.showError && line.appAmount <= 0 ? '数量不能为0' : null}
        onChanged={(value) =>
          row.change((now) => Object.assign(now, { appAmount: StockNumberConvert.toStockAmount(value) }))
        }
      />
    )),
};

const stock: Column = {
  title: '可用库存',
  width: 100,
  cell: ({ appCanOutAmount }) => StockNumberConvert.toAmountStr(appCanOutAmount),
};

const actions: Column = {
  title: '操作',
  fixed: 'right',
  width: 60,
  // Removing a lot leaves the rest of the line. After the last one `lotsOf` gives null, so the
  // cell falls back to the remark and to removing the line itself.
  cell: (line, row) =>
    lotsOf(line)?.map((lot) => (
      <ItemMoreAction key={lot.lotCode} title="移除" onPressed={() => changeLot(row, lot, () => [])} />
    )) ?? (
      <>
        <ItemMoreAction title="备注" onPressed={(link) => writeRemark(link, line, row)} />
        <ItemMoreAction title="移除" onPressed={() => row.change(() => null)} />
      </>
    ),
};

export const stockOrderColumns = [goods, amount, lots, stock, actions];
export const stockOrderSkuColumns = [lots, amount, stock];
