/*
 * Shows a row for each stock dialog: serial numbers, unit, count and confirmation. The rows work
 * alike: a tap hands the row's element to the dialog, waits for the answer and puts it into local
 * state, which the row then shows. For the first three, a dialog that gives back null leaves the
 * old value in place.
 */
import { useState } from 'preact/compat';
import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import { KQModalRoute } from '@/common_plugin/widget/modal/modal_route';
import { showUnitPopover } from '@/stock_common_plugin/common/widget/goods_unit_list/show_unit_popover';
import { StockCheckConfirmDialogContent } from '@/stock_common_plugin/common/widget/stock_dialog/stock_check_confirm_dialog_content';
import { StockMultiUnitInput } from '@/stock_common_plugin/common/widget/stock_multi_unit_input/stock_multi_unit_input';
import { GoodsUnit, GoodsUnitType } from '@/stock_common_plugin/feature/multi_unit/model/goods_unit';
import { UniqueCodeInputPage } from '@/stock_common_plugin/feature/unique_code/widget/unique_code_input/unique_code_input';
import { SampleRow } from './sample_row';
import type { StockSample } from './stock_page';

/**
 * What counts is the ratio of the rules: 24,000 to 1,000 makes a box 24 bottles.
 */
const bottle = new GoodsUnit({ name: '瓶', conversionRule: 1000, unitType: GoodsUnitType.stock });
const box = new GoodsUnit({ name: '箱', conversionRule: 24_000, unitType: GoodsUnitType.order });
const units = [bottle, box];

/** One line of an order, beside another that has SN-9. */
function SerialNumbers() {
  const [serialNos, setSerialNos] = useState(['SN-1', 'SN-2']);
  // allSerialNos holds the numbers of this line and those of the others, so it is built anew from
  // the current list at each render. SN-9 is taken, though this line doesn't have it.
  const entry = { skuId: 1, serialNos, allSerialNos: [...serialNos, 'SN-9'] };
  return (
    <SampleRow
      title="唯一码"
      value={serialNos.join('、')}
      onTap={async (row) => setSerialNos((await UniqueCodeInputPage.showModalPopup(row, entry)) ?? serialNos)}
    />
  );
}

function Units() {
  const [unit, setUnit] = useState(bottle);
  // null means that nothing has been counted yet, and the row then has no value. A count of 0 is a
  // real answer: it passes the ?? below and is shown as 0.
  const [total, setTotal] = useState<number | null>(null);
  // panel.close serves as onConfirm, so confirming closes the panel and makes the number entered
  // the value of the promise.
  const count = (row: Element) =>
    KQModalRoute.push<number>(row, 0.6, (panel) => (
      <StockMultiUnitInput title="盘点数量" units={units} maxValue="999999.999" onConfirm={panel.close} />
    ));
  return (
    <>
      <SampleRow
        title="单位"
        value={unit.name}
        onTap={async (row) => setUnit((await showUnitPopover(row, unit, units)) ?? unit)}
      />
      <SampleRow
        title="盘点数量"
        value={total?.toString()}
        onTap={async (row) => setTotal((await count(row)) ?? total)}
      />
    </>
  );
}

function Confirmation() {
  // Takes each answer as it comes. Unlike the rows above there is no fallback, so null clears the
  // last answer.
  const [answer, setAnswer] = useState<string | null>(null);
  const totals = <StockCheckConfirmDialogContent kinds={12} counted={30.5} surplus={2} loss={1.25} />;
  return (
    <SampleRow
      title="提交盘点"
      value={answer}
      onTap={async (row) => setAnswer(await showAlert(row, totals, ['取消', '确定']))}
    />
  );
}

export default {
  title: '商品',
  // Each row keeps its own state, so an answer in one doesn't touch the others.
  View: () => (
    <>
      <SerialNumbers />
      <Units />
      <Confirmation />
    </>
  ),
} satisfies StockSample;
