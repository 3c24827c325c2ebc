/*
 * Checks the shift reports as the client's model reads them. The first test compares totals with
 * their parts over every shift. The second hands over the running shift, which changes shared
 * data, and so resets it when it finishes.
 */
import { expect, it, onTestFinished } from 'vitest';
import type { DetailItem } from '@/staff_common_plugin/feature/handover/model/detail_item';
import {
  StaffResponseModel,
  type StaffWorkPayModel,
} from '@/staff_common_plugin/feature/handover/model/staff_response_model';
import { resetKept } from '../../host/kept';
import apis from './shift_reports';
import { handOver, openShift, shifts } from './shifts';

/**
 * An unknown path gives undefined instead of an error. Without an id the report is that of the
 * running shift.
 */
const ask = (path: string, params: object) => apis[`korvex.retail.trademanager.${path}`]?.(params);
const report = (shiftWorkId?: string) =>
  StaffResponseModel.fromJson(ask('shiftworkdetail/1.0.0/get', { shiftWorkId }));

/** What the ways of a model add up to; combined payments are counted in them already. */
const sumOfWays = (paid: StaffWorkPayModel | null) =>
  Object.entries(paid?.toJson() ?? {})
    .filter(([key]) => key.endsWith('Pay') && key !== 'combinePay')
    .reduce((sum, [, way]) => sum + ((way as DetailItem | null)?.amount ?? 0), 0);

it('the total of every shift is the sum of its ways', () => {
  // Makes sure that the loop has something to check. The thirty days before today give 40 shifts,
  // as every third has two, and the running one makes 41.
  expect(shifts.rows.length).toBeGreaterThan(21);
  for (const { id } of shifts.rows) {
    const sales = report(String(id)).receiptDetail.staffShiftWorkSalesModel;
    const { staffShiftWorkPayModel: sold, staffShiftWorkActualPayModel: taken } = sales;
    expect(sold?.amount).toBeGreaterThan(0);
    expect(sumOfWays(sold)).toBe(sold?.amount);
    expect(sumOfWays(taken)).toBe(taken?.amount);
    const refunded = sales.staffShiftWorkRefundModel?.amount ?? 0;
    // The refund model has positive amounts, so what was taken is sales less refunds: 9000 sold
    // and 1000 refunded must give 8000.
    expect(taken?.amount).toBe((sold?.amount ?? 0) - refunded);
  }
});

it('a handover closes the shift, tops the records with it, and leaves an empty one', () => {
  onTestFinished(resetKept);
  const { id } = openShift();
  handOver(id);
  expect(() => handOver(id)).toThrow('已交班');
  const { staffWorkDetailDTO, receiptDetail } = report();
  // Ids are counted up, so the shift opened by the handover has the next one. It is compared as
  // text because the report sends it so.
  expect(staffWorkDetailDTO).toMatchObject({ shiftWorkDetailId: String(id + 1n), count: 0 });
  expect(receiptDetail.staffShiftWorkSalesModel.staffShiftWorkPayModel).toMatchObject({ amount: 0 });
  // The newest closed shift comes first in the records, so page 1 must have the one just handed
  // over.
  const page = { ownerId: '5001', pageNo: 1, pageSize: 20 };
  expect(ask('staff.shiftworkrecord/1.0.0/list', page)).toMatchObject({
    items: expect.arrayContaining([expect.objectContaining({ shiftWorkDetailId: String(id) })]),
  });
});
