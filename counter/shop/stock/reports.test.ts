/*
 * Checks the report of losses against figures worked out from the demo shop's own rows. lossReport
 * does what the app does: it submits the query, asks for the status until it is no longer 0, and
 * fetches the report under the same serial number. The test then changes the reason and the right
 * to see purchase prices, to see which figures follow.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { answerApp } from '@/counter/host/answer';
import { readJson } from '@/toolkit/host_link';
import { orders } from '../order/orders';
import { moment, type Params } from '../shop';
import { goods } from './goods';
import { stockOrders } from './stock_orders';
import { priceText } from './texts';

/** What the app gets. */
async function ask(path: string, params: object): Promise<Params> {
  const { result } = readJson(
    (await answerApp('qel_net_plugin', 'POST', { path, params })) as string,
  ) as Params;
  return result;
}

async function lossReport(params: object = {}) {
  // The end is one less than moment(0), which matches the range of ofYesterday, where moment(0)
  // itself is left out.
  const yesterday = { record_date_start: moment(-1), record_date_end: moment(0) - 1 };
  const submit = 'korvex.retail.stock.lossout.report.search.submit/1.0.0';
  const serial_no = await ask(submit, { ...yesterday, ...params });
  const status = () => ask('korvex.retail.stock.lossout.report.query.taskresult/1.0.0', { serial_no });
  // Asks again without a pause; a status that stayed 0 would never leave this loop.
  while ((await status()).status === 0);
  return ask('korvex.retail.stock.lossout.query.reportresult/1.0.0', { serial_no });
}

it("the report of yesterday's losses adds up yesterday's orders", async () => {
  const counter = demoHost();
  const ofYesterday = <Row>(rows: Row[], at: (row: Row) => number) =>
    rows.filter((row) => at(row) >= moment(-1) && at(row) < moment(0));
  const losses = ofYesterday(stockOrders.rows, ({ createdAt }) => createdAt).filter(
    ({ business }) => business === 43,
  );
  // Quantities are thousandths, hence the division: 2500 at a price of 400 is worth 1000.
  const lost = losses
    .flatMap(({ lines }) => lines)
    .reduce((sum, { skuId, quantity }) => sum + (goods.get(skuId).price * quantity) / 1000, 0);
  const sold = ofYesterday(orders.rows, ({ at }) => at)
    .flatMap(({ lines }) => lines)
    .reduce((sum, { amount, returned }) => sum + (returned ? 0 : amount), 0);
  const figures = { total_loss_out_retail_amount: lost, total_sale_amount_str: priceText(sold) };
  const report = await lossReport();
  expect(lost).toBeGreaterThan(0);
  // An array has to match in length too, so the report must hold exactly one item, at the rate of
  // the total.
  expect(report).toMatchObject({ ...figures, items: [{ loss_rate: report.total_loss_rate }] });
  // Holds only while yesterday's losses for other reasons add up to nothing.
  expect(await lossReport({ loss_reason: losses[0]?.reason })).toMatchObject(figures);
  expect(await lossReport({ loss_reason: 204 })).toMatchObject({ total_loss_rate: '0%' });
  await counter.set('purchasePriceRight', false);
  expect(await lossReport()).toMatchObject({ ...figures, total_loss_out_cost_amount_str: '***' });
});
