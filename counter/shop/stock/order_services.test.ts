/*
 * Runs the app's stock services against a demo host and checks both what they return and what is
 * booked. Each test begins with `demoHost()`, then steers it: `set` changes a setting, `answer`
 * fixes the reply to a call, and `sent` gives back the requests made. Stock is counted in
 * thousandths, so 264_000 means 264 bottles. Within a test the order of calls matters, because
 * each one builds on the stock and drafts left by those before.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { StockCheckNotifyOrderResult } from '@/stock_common_plugin/common/model/stock_check_notify_order_result';
import {
  SupplyOrderRevertService,
  SupplyOrderRevertTaskStatus,
} from '@/stock_common_plugin/common/service/revert/revert_service';
import { StockScmService } from '@/stock_common_plugin/common/service/scm/stock_scm_service';
import { StockNotifyOrderUtil } from '@/stock_common_plugin/common/utils/stock_notify_order_util';
import { StockServiceImpl } from '@/stock_common_plugin/feature/product/service/stock_service';
import { PurchaseNotifyOrderService } from '@/stock_common_plugin/feature/purchase/service/notify_order_service';
import { PurchaseService } from '@/stock_common_plugin/feature/purchase/service/purchase_service';
import { StockOutService } from '@/stock_common_plugin/feature/stock_out/service/out_service';
import { StockFormTemplateService } from '@/stock_common_plugin/feature/stock_template/service/supply_form_template_service';
import { stockOf } from './stock_of';
import { stockOrders } from './stock_orders';

const [HERE, THERE, WATER] = [41001, 41002, 800015];
const DIALOG = 'qelkitplugins_ui/showNormalDialogView';

/**
 * The order unit is left null, so the '24' is in bottles and takes 24_000 out of stock.
 */
const sendWater = () =>
  StockOutService.createSyncSendOrder({
    from_lpn_id: HERE,
    to_lpn_id: THERE,
    warehouse_id: HERE,
    order_type: 3,
    source_order_no: 'DB0003',
    sending_goods_time: null,
    items: [
      {
        sku_id: WATER,
        unit: '瓶',
        stock_out_num_str: '24',
        order_unit: null,
        order_unit_actual_out_num_str: null,
        lot_code: null,
        serial_no: null,
      },
    ],
  });

it('what was sent to another store comes back, and can be copied', async () => {
  const counter = demoHost();
  // With 1, the first query of the task still finds it processing and the second finds its end, so
  // the two queries below cannot change places.
  await counter.set('taskQuestions', 1);
  const outBizBillNo = await sendWater();
  // 288_000 less the 24_000 sent.
  expect(stockOf(HERE, WATER)).toBe(264_000);
  const key = await SupplyOrderRevertService.revertOrder({ outBizBillNo, copySelf: true, fromLpnId: HERE });
  const { processing, success } = SupplyOrderRevertTaskStatus;
  expect(await SupplyOrderRevertService.queryTaskStatus(key)).toMatchObject({ status: processing });
  const end = await SupplyOrderRevertService.queryTaskStatus(key);
  // The task must name the bill number of the last order stored, which the revert has added by
  // then.
  expect(end).toMatchObject({ status: success, bizBillNo: stockOrders.rows.at(-1)?.billNo });
  // The whole amount is back, so asking for a copy with `copySelf` has taken nothing out of stock
  // again.
  expect(stockOf(HERE, WATER)).toBe(288_000);

  // From here the reply is a fixed one in snake_case, to see that a failed task hands its error
  // items on in camelCase.
  await counter.answer('korvex.retail.out.order.revert.query.task/1.0.0', {
    status: -1,
    error_items: [{ sku_name: '矿泉水', error_msg: '库存不足' }],
  });
  expect((await SupplyOrderRevertService.queryTaskStatus(key)).errorItems).toMatchObject([
    { skuName: '矿泉水', errorMsg: '库存不足' },
  ]);
});

it('a flow task that the server could not book is counted, listed and explained', async () => {
  const counter = demoHost();
  expect(await StockScmService.fetchErrorTaskCount()).toBe(3);
  const [task] = await StockScmService.fetchErrorTaskList(1);
  expect(task).toMatchObject({ bizBillNo: 'DB0001', error: { errorMsg: '库存不足，自动出库失败' } });
  // `toMatchObject` also compares the length of arrays, so the task must list exactly these two
  // goods. Nothing is said about an error of the second.
  expect(await StockScmService.fetchErrorTaskGoodsList(task?.serialNo ?? '', 1)).toMatchObject([
    { productName: '红富士苹果', errorMsg: '库存不足' },
    { productName: '海南香蕉' },
  ]);
  // The count may arrive as text, be missing, or the whole reply may be null: '3' must become the
  // number 3, and the other two must become 0.
  for (const [answer, count] of [
    [{ flow_fail_count: '3' }, 3],
    [{}, 0],
    [null, 0],
  ]) {
    await counter.answer('korvex.retail.stock.scm.flow.status.bar.query/1.0.0', answer);
    expect(await StockScmService.fetchErrorTaskCount()).toBe(count);
  }
});

it('a receipt goes on with its draft, or begins anew once that is closed', async () => {
  const counter = demoHost();
  // Stands for a clerk who taps the given button in the dialog. With null the dialog is answered
  // with nothing, as if it had been dismissed.
  const receive = async (button: string | null) => {
    await counter.answer(DIALOG, button && { clickedButtonTitle: button });
    return StockServiceImpl.checkNotifyOrder('TH0001', HERE);
  };
  // These calls share one draft and must keep their order: dismissing and going on leave it in
  // place, while 作废重做 closes it, after which there is nothing to go on with.
  expect(await receive(null)).toBeNull();
  expect(await receive('继续入库')).toMatchObject({ sourceOrderNo: 'TH0001', status: 6 });
  const begun = new StockCheckNotifyOrderResult().toJson();
  expect((await receive('作废重做'))?.toJson()).toEqual(begun);
  // With the draft closed, the same check gives an empty result at once and asks no question.
  expect((await StockServiceImpl.checkNotifyOrder('TH0001', HERE))?.toJson()).toEqual(begun);
  // Four checks were made but three dialogs shown, which proves that the last one did not ask.
  const dialogs = (await counter.sent(DIALOG)) as { content: string }[];
  expect(dialogs.map(({ content }) => content)).toEqual(
    Array(3).fill('该单据有未提交的草稿单，你可继续入库，或作废草稿单重新入库。'),
  );
  await expect(StockServiceImpl.checkNotifyOrder('', HERE)).rejects.toThrow('单号不能为空');
  const checked = new StockCheckNotifyOrderResult({ status: 7, orderBizType: StockOrderBizType.lossOut });
  await expect(StockNotifyOrderUtil.operateNotifyOrder(checked)).rejects.toThrow('该单据当前状态错误');
});

it('announced purchases are found, with the receipts that have been begun', async () => {
  const counter = demoHost();
  const { items } = await PurchaseNotifyOrderService.notifyOrderSearch(1, { nameOrNo: 'CG' });
  // Only the first three are compared, so more announced orders in the demo data do not break the
  // test.
  expect(items?.slice(0, 3)).toMatchObject([
    { bizBillNo: 'CG0001', draftOrderDto: { lpnId: HERE } },
    { bizBillNo: 'CG0002', draftOrderDto: null, fromLpnInfo: { fromLpnId: 52003 } },
    { bizBillNo: 'CG0003' },
  ]);
  // CG0001 has a draft in this warehouse and is returned with its status 6. CG0002 has none, so
  // the choice gives null.
  expect(await PurchaseNotifyOrderService.chooseNotifyOrder('CG0001', HERE)).toMatchObject({ status: 6 });
  expect(await PurchaseNotifyOrderService.chooseNotifyOrder('CG0002', HERE)).toBeNull();
  await counter.set('allocatableStockLimit', true);
  // One setting is switched on and the other left alone, to see that each is read from its own
  // field.
  expect(await PurchaseService.queryPurchaseSetting()).toMatchObject({
    allocatableStockLimit: true,
    purchaseInIfRelated: false,
  });
});

it('a hidden column is hidden for the whole shop', async () => {
  demoHost();
  const { list, id } = await StockFormTemplateService.queryStockTemplate();
  const [column, ...others] = list;
  if (!column) expect.fail('no columns');
  expect(column.isHide).toBe(false);
  // Columns are hidden by leaving them out: the list is saved without its first one.
  await StockFormTemplateService.updateStockTemplate(others, id);
  const saved = (await StockFormTemplateService.queryStockTemplate()).list;
  // The hidden column is still in the list and in its old place, so it can be shown again.
  expect(saved[0]?.isHide).toBe(true);
  expect(saved.map(({ configKey }) => configKey)).toEqual(list.map(({ configKey }) => configKey));
});
