/*
 * Checks how refused lines are read out of an error's data, and how gaps in them are filled from
 * the clerk's own line.
 */
import { expect, it } from 'vitest';
import { ServiceError } from '@/qel_net_plugin';
import { ServiceErrorExt } from '../../../common/utils/service_error_ext';
import { Goods } from '../../product/model/goods';
import { ErrorItems, type OrderErrorItems } from './order_error_items';

it('finds the refused lines in an error, and leaves other data alone', () => {
  const refused = (errorData: unknown) => {
    // The transform changes the error itself, so the outcome is read back from `errorDataInfo`.
    const error = new ServiceError<OrderErrorItems>({ message: '库存不足', errorData });
    ServiceErrorExt.transformErrorDataToOrderErrorItems(error);
    return error.errorDataInfo?.errorItems?.map(({ skuId, errorMsg }) => [skuId, errorMsg]) ?? null;
  };
  expect(refused({ totalSize: 1, errorItems: [{ skuId: 5, errorMsg: '不足' }] })).toEqual([[5, '不足']]);
  // An empty list counts as no refused lines, just like data of the wrong shape.
  for (const other of [null, { errorItems: [] }, { errorItems: 'x' }, 'text', [1]]) {
    expect(refused(other)).toBeNull();
  }
});

it('names a refused line as the clerk knows it', () => {
  const line = new Goods({ name: '茶', unit: '盒', skuNo: 'P5', specifications: '大' });
  const fill = (item: ErrorItems, from: Goods | null, name: string | null) =>
    item.fillErrorItemsData(from, () => name).toJson();
  const ofLine = { unit: '盒', skuNo: 'P5', specifications: '大' };
  expect(fill(new ErrorItems({ skuId: 5 }), line, null)).toEqual({ skuId: 5, productName: '茶', ...ofLine });
  // The name from the callback goes before the line's own, so 绿茶 wins over 茶.
  expect(fill(new ErrorItems(), line, '绿茶')).toEqual({ productName: '绿茶', ...ofLine });
  // Only null is filled: the server's empty unit stays, although the line has 盒.
  expect(fill(new ErrorItems({ productName: '红茶', unit: '' }), line, null)).toMatchObject({
    productName: '红茶',
    unit: '',
  });
  expect(fill(new ErrorItems(), null, null)).toEqual({});
});
