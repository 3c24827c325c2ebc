import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { callServer } from '@/qel_net_plugin';
import { DemandApplyOrderDetail } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import {
  DemandApplyOrderPaymentStatus,
  DemandApplyOrderStatus,
} from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_status';
import { DemandApplySimpleService } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_simple_service';
import { moves } from './moves';

const open = (biz_bill_no: string) =>
  callServer(
    'korvex.retail.stock.biz.goodsapply.api.page/1.0.0/detail',
    { biz_bill_no, show_item: true, page_no: 1, page_size: 50 },
    (result) => DemandApplyOrderDetail.fromJson(result),
  );

it('two boxes that were asked for are 48 bottles, and voiding moves no stock', async () => {
  demoHost();
  const booked = moves.rows.length;
  const order = await open('YH0001');
  const [water, apples] = order.businessOrderItems ?? [];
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
  await expect(DemandApplySimpleService.closeOrder('YH0001')).rejects.toThrow('请刷新后重试');
  expect(await DemandApplySimpleService.queryDeliveryContractStatus()).toMatchObject({ status: 'SIGNED' });
  expect(moves.rows).toHaveLength(booked);
});
