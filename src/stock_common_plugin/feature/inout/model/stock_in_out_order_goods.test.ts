/*
 * Pins the rules of order lines: where a quantity comes from, what a copy shares, how lines are
 * made from picked or scanned goods, and how production and expiry dates depend on each other.
 * Quantities are numbers in thousandths and texts in whole units, so 2010 and "2.01" are the same
 * amount.
 */
import { describe, expect, it } from 'vitest';
import { Goods } from '../../product/model/goods';
import { StockLotCodeInfo } from '../../product/model/lot_code';
import { StockInfo } from '../../stock/model/stock_info';
import { InOutLotCode, toInOutLotCode } from './in_out_lot_code';
import { StockInOrderGoods } from './stock_in_order_goods';
import { StockOutOrderGoods } from './stock_out_order_goods';

/**
 * Without dates the lot's own stay null, which lets those of its line apply.
 */
const lot = (lotCode: string | null, stockNumStr: string | null, dates = {}) =>
  new InOutLotCode({ lotCode, stockNumStr, ...dates });

describe('a line of goods that go out', () => {
  // Cases stand in order of precedence. Two serial numbers make 2000 even for goods in lots. Of
  // the lots, "2.01" counts, the 5 without a code is skipped and null adds nothing. Goods in lots
  // ignore an entered 7000, and an entered amount wins over the order's text.
  it.each([
    [
      'serial numbers, also of goods in lots',
      { isSerialItem: true, isLotCodeItem: true, appSerialNos: ['a', 'b'] },
      2000,
    ],
    [
      'named lots',
      { isLotCodeItem: true, appLotCodes: [lot('L1', '2.01'), lot('', '5'), lot('L2', null)] },
      2010,
    ],
    ['no lots', { isLotCodeItem: true, appStockOutAmount: 7000 }, 0],
    ['what was entered', { appStockOutAmount: 1500, amountStr: '3' }, 1500],
    ['what the order says', { amountStr: '3.5' }, 3500],
    ['nothing', {}, 0],
  ])('counts %s', (_, values, amount) => {
    const line = new StockOutOrderGoods(values);
    expect(line.appAmount).toBe(amount);
    expect(line.toJson()).toMatchObject({ appStockOutAmount: amount });
    // Reading back needs a SKU, and the 0 that a new line has by default is enough.
    expect(StockOutOrderGoods.fromJson(line.toJson()).appStockOutAmount).toBe(amount);
  });

  it('keeps its first quantity when the text changes, and its price when new figures come', () => {
    const line = new StockOutOrderGoods({
      amountStr: '1',
      appStockInfo: new StockInfo({ salePriceStr: '2.5' }),
    });
    // Prices as numbers are in hundredths: "2.5" is 250.
    expect([line.appStockOutAmountStr, line.salePrice]).toEqual(['1', 250]);
    line.amountStr = '9';
    line.appStockInfo = new StockInfo({ salePriceStr: '3', inSaleStockStr: '2.01' });
    // Quantity and price stay as first read, while the amount that can go out follows the new
    // stock figures.
    expect([line.appStockOutAmountStr, line.salePriceStr, line.appCanOutAmount]).toEqual(['1', '2.5', 2010]);
    // A price that is no number gives null, unlike a price that was never set, which gives 0.
    line.salePriceStr = '***';
    expect([line.salePrice, new StockOutOrderGoods().salePrice]).toEqual([null, 0]);
  });

  it('takes name and photo from elsewhere, and must have its SKU', () => {
    const line = StockOutOrderGoods.fromJson({ sku_id: 1, product_name: '茶', pictureUrl: 'a.png' });
    expect(line).toMatchObject({ name: '茶', photoUrl: 'a.png', appSerialNos: [] });
    expect(new StockOutOrderGoods().skuId).toBe(0);
    // The constructor accepts a line without a SKU, but reading one from JSON throws.
    expect(() => StockOutOrderGoods.fromJson({})).toThrow('StockOutOrderGoods.skuId: expected a value');
    expect(() => StockOutOrderGoods.fromJson({ skuId: 1, appSerialNos: [5] })).toThrow(TypeError);
  });

  it('is itself in a copy that shares nothing', () => {
    const line = new StockOutOrderGoods({ isLotCodeItem: true, appLotCodes: [lot('L1', '2')] });
    line.orderSerialNos = ['a'];
    const copy = line.copy();
    expect(copy).toEqual(line);
    // A copy keeps the id, so it can be matched with its original; a newly made line gets another
    // one.
    expect(copy.uniqueId).toBe(line.uniqueId);
    (copy.appLotCodes[0] as InOutLotCode).appLotCodeAmount = 2.5;
    // The original still has 2000, which shows that the lots were copied too and not just the
    // list.
    expect([copy.appAmount, line.appAmount]).toEqual([2500, 2000]);
    expect(new StockOutOrderGoods().uniqueId).not.toBe(line.uniqueId);
  });

  it('is made from goods that were picked or scanned', () => {
    const spu = { name: '茶', unit: '盒', isSerialItem: false, isLotCodeItem: true, isShelfLifeWarning: 1 };
    const sku = { skuId: 5, skuNo: 'P5', spuId: 2, stockNum: 3000, specs: [{ v: '红' }, { v: '大' }] };
    const stock = new StockInfo({ shelfLifeDays: 30, salePriceStr: '9' });
    // The price that is passed in wins over the "9" of the stock figures.
    const picked = StockOutOrderGoods.convertFromSpuModel(spu, sku, stock, { salePriceStr: '8' });
    expect(picked).toBeInstanceOf(StockOutOrderGoods);
    expect(picked).toMatchObject({ productName: '茶', skuId: 5, specifications: '红,大', salePriceStr: '8' });
    // The shelf life comes from the stock figures, and the 3000 in stock does not become the
    // quantity of the line.
    expect(StockInOrderGoods.convertFromSpuModel(spu, { ...sku, specs: null }, stock)).toMatchObject({
      ...{ specifications: '', isShelfLifeWarning: 1, shelfLifeDays: 30, appStockInAmount: 0 },
    });

    // The 2500 on sale becomes stock of "2.5", while amountStr gives the quantity.
    const scanned = new Goods({ skuId: 5, name: '茶', sellStockCount: 2500, amountStr: '4' });
    const line = StockInOrderGoods.fromSkuInfo(scanned);
    expect(line).toMatchObject({ skuId: 5, productName: '茶', salePriceStr: null, appStockInAmountStr: '4' });
    expect(line.appStockInfo?.inSaleStockStr).toBe('2.5');
  });
});

describe('the shelf life of goods that come in', () => {
  const watched = { isShelfLifeWarning: 1 };
  const inLots = (...appLotCodes: InOutLotCode[]) => ({ ...watched, isLotCodeItem: true, appLotCodes });
  const [may1, may2] = ['2026-05-01', '2026-05-02'];

  // The two flags are a wrong order of dates and a missing date. An unreadable "5月" is wrong but
  // not missing. A lot with quantity 0 is left out, so no dated lot remains and dates are missing.
  // An empty date on a lot is not replaced by that of the line, since only null is.
  it.each([
    ['not watched', { produceDateStr: may2, expiryDateStr: may1 }, false, false],
    ['the same day', { ...watched, produceDateStr: may1, expiryDateStr: `${may1} 00:00:00` }, false, false],
    ['expired before it was made', { ...watched, produceDateStr: may2, expiryDateStr: may1 }, true, false],
    ['no date', { ...watched, produceDateStr: may1, expiryDateStr: '5月' }, true, false],
    ['one date', { ...watched, produceDateStr: may1 }, false, true],
    ['no lots', inLots(), false, true],
    ['a lot of which nothing comes', inLots(lot('L1', '0', { expiryDateStr: may1 })), false, true],
    [
      'a lot with the dates of its line',
      { ...inLots(lot('L1', '1')), produceDateStr: may1, expiryDateStr: may2 },
      false,
      false,
    ],
    [
      'a lot with an empty date',
      { ...inLots(lot('L1', '1', { produceDateStr: '' })), produceDateStr: may1, expiryDateStr: may2 },
      false,
      true,
    ],
  ])('%s', (_, values, isInvalid, isMissing) => {
    const line = new StockInOrderGoods(values);
    expect([line.isShelfLifeDateOrderInvalid, line.isShelfLifeDateMissing]).toEqual([isInvalid, isMissing]);
  });

  it('sets the other date with each one, both days counted', () => {
    const line = new StockInOrderGoods({ shelfLifeDays: 30 });
    // The hour is dropped. With both days counted, 30 days from 1 May end on 30 May, 29 days
    // later.
    line.updateShelfLifeProductionDate(new Date(2026, 4, 1, 15));
    expect([line.produceDateStr, line.expiryDateStr]).toEqual(['2026-05-01', '2026-05-30']);
    const lotCode = lot('L1', '1');
    // Given a lot, the dates are set on it and not on the line.
    line.updateShelfLifeExpiryDate(new Date(2026, 4, 30), { lotCode });
    expect([lotCode.produceDateStr, lotCode.expiryDateStr]).toEqual(['2026-05-01', '2026-05-30']);
    line.shelfLifeDays = null;
    line.updateShelfLifeProductionDate(new Date(2026, 5, 1));
    // Without a shelf life the other date cannot be worked out, so the earlier expiry date stays.
    expect([line.produceDateStr, line.expiryDateStr]).toEqual(['2026-06-01', '2026-05-30']);
  });
});

it('a lot from the stock comes into a line with nothing of it', () => {
  const stocked = StockLotCodeInfo.fromJson({
    sku_id: 1001,
    lotCode: 'A1',
    stock_num_str: '12.5',
    remark: 'x',
  });
  const picked = toInOutLotCode(stocked);
  // What the stock holds becomes the surplus, and the remark is not carried over.
  expect(picked.toJson()).toEqual({ skuId: 1001, lotCode: 'A1', stockNumStr: '0', surplusNumStr: '12.5' });
  expect(stocked.toJson()).toEqual({ sku_id: 1001, lot_code: 'A1', stock_num_str: '12.5', remark: 'x' });
  expect([picked.unqiueKey, new InOutLotCode().unqiueKey]).toEqual(['1001:A1', 'null:null']);
});
