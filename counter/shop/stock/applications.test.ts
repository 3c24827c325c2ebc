/*
 * Runs the app's own demand services against the demo host and checks what they make of the first
 * applications. One test follows an application through payment and closing, the other loads a
 * long one for editing. Both rely on the order and contents of the records in `applications.ts`.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import {
  DemandApplyOrderPaymentStatus,
  DemandApplyOrderStatus,
} from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_status';
import { DemandApplyOrderDetailRequest } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_request';
import { DemandApplyService } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_service';
import { DemandApplySimpleService } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_simple_service';
import { goods } from './goods';
import { moves } from './moves';
import { priceText } from './texts';

/**
 * Asks the service anew each time, so a later call shows the effect of the payment and the
 * closing.
 */
const open = (billNo: string) => DemandApplyService.queryOrderDetail(DemandApplyOrderDetailRequest(billNo));

it('two boxes that were asked for are 48 bottles, and voiding moves no stock', async () => {
  demoHost();
  // Counted before anything is done, to compare with the count at the end.
  const booked = moves.rows.length;
  const order = await open('YH0001');
  const [water, apples] = order.businessOrderItems ?? [];
  // The amount is in boxes, the main unit amount in thousandths of a bottle: 2 × 24 × 1000 =
  // 48,000.
  expect(water).toMatchObject({
    ...{ appDemandApplyAmountStr: '2', appCurrentOrderUnit: { name: '箱' } },
    ...{ transformToMainUnitAmount: 48_000, stockContentType: 9 },
  });
  expect(apples).toMatchObject({ appDemandApplyAmountStr: '5', transformToMainUnitAmount: 5000 });
  await DemandApplySimpleService.payForMoney('YH0001');
  await DemandApplySimpleService.closeOrder('YH0001');
  expect(await open('YH0001')).toMatchObject({
    status: DemandApplyOrderStatus.closed,
    paymentStatus: DemandApplyOrderPaymentStatus.paying,
  });
  // A closed application can't be closed again.
  await expect(DemandApplySimpleService.closeOrder('YH0001')).rejects.toThrow('请刷新后重试');
  expect(await DemandApplySimpleService.queryDeliveryContractStatus()).toMatchObject({ status: 'SIGNED' });
  expect(moves.rows).toHaveLength(booked);
});

it('gives all lines of a long application to an editor, in their units and with prices', async () => {
  const counter = demoHost();
  const { businessOrderItems, itemsNum } = await DemandApplyService.queryOrderDetailInOrderEdit('YH0009');
  // One line of water, 119 plain goods and one deleted good make 121.
  expect([itemsNum, businessOrderItems?.length]).toEqual([121, 121]);
  expect(businessOrderItems?.filter(({ isCanUse }) => !isCanUse)).toHaveLength(1);
  // The price is for the ordering unit, so a box costs 24 times the delivery price of one bottle.
  expect(businessOrderItems?.[0]).toMatchObject({
    ...{ appDemandApplyAmountStr: '1', transformToMainUnitAmount: 24_000 },
    appCurrentOrderUnit: { name: '箱', deliveryPriceStr: priceText(24 * goods.get(800015).deliveryPrice) },
  });
  // The lines arrive in pages, and the editor must ask for all three to have the full 121.
  const pages = await counter.sent('korvex.retail.stock.inter.biz.order.item.api/1.0.0/page');
  expect(pages).toMatchObject([{ page_no: 1 }, { page_no: 2 }, { page_no: 3 }]);
});
