/*
 * Checks what assemblyDateForCreatGoods puts into the request for a form, given the goods as the
 * server has it at present. The stock travels as JSON text in item_stock_v2_param, so the table of
 * cases parses it before comparing. Its plain cases turn on whether the clerk has entered the
 * stock, and its last one matches SKUs with the server's list. A separate test looks at the keys
 * of the request.
 */
import { expect, it } from 'vitest';
import {
  GoodsInfoModel,
  SpecinfoParamsModel,
  StockModel,
} from '@/goods_common_plugin/feature/sku_create_model/model/sku_goods_info_model';
import { readJson } from '@/toolkit/host_link';
import { type GoodsForm, ProductModel, SkuCreatItemState } from './goods_form';
import { assemblyDateForCreatGoods } from './goods_request';

/**
 * With isTouched set, stockOf takes the text of the field; without it, a stock that the server has
 * at present wins.
 */
const entered = (text: string) => Object.assign(new ProductModel(text), { isTouched: true });

/**
 * The entered stock of 2.01 is sent as 2010 thousandths, also where the server has 40500.
 */
const plain: GoodsForm = {
  goodsInfoModel: null,
  isBarcodeFirst: false,
  barcode: new ProductModel(''),
  name: new ProductModel('苹果'),
  selectedGroup: null,
  valuation: 'kg',
  price: entered('12.50'),
  stock: entered('2.01'),
  pictures: [],
  specifications: [],
};

const goodsWith = (itemStockV2Param: object) =>
  GoodsInfoModel.fromJson({
    id: 7,
    spu_id: 8,
    goods_no: 'P8',
    offline_channel: { item_stock_v2_param: itemStockV2Param },
  });

const red = { spec_value: { id: 91, text: '红' }, spec_item: { id: 90, text: '颜色' } };
/**
 * A decoy with the same price and barcode and no code either, so that only the value id, 93
 * against 91, tells the two SKUs apart.
 */
const pink = { ...red, spec_value: { id: 93, text: '粉' } };
// SKUs that were made with this form have no code.
const sku = { price: '3.00', stock_num: '2500', barcode: '690', sku_specs: [red] };
/**
 * Opened with a stock of 2500 and never touched: the request must carry the 1500 that the server
 * has by now, not 2500 or the decoy's 700.
 */
const item = new SkuCreatItemState(StockModel.fromJson(sku), '件');
const added = new SkuCreatItemState(null, '件');
item.name.controller.text = '大红';
added.name.controller.text = '蓝';
/**
 * The map is keyed by the row objects themselves, so the form must hold these same instances for
 * their ids to be found.
 */
const ids = {
  item: new SpecinfoParamsModel({ id: 1, text: '规格' }),
  values: new Map([
    [item, 91],
    [added, 92],
  ]),
};
/**
 * A new row has no specification of its own and falls back on the item of ids.
 */
const blue = { spec_value: { id: 92, text: '蓝' }, spec_item: { id: 1, text: '规格' } };
/**
 * A renamed value keeps its id and its own specification; just the text follows the name field.
 */
const darkRed = { ...red, spec_value: { id: 91, text: '大红' } };

it.each([
  ['a new goods', plain, null, { totalStock: 2010 }],
  ['no stock', { ...plain, stock: new ProductModel('') }, null, { totalStock: 0 }],
  [
    'a stock that was sold meanwhile',
    { ...plain, stock: new ProductModel('42.5') },
    goodsWith({ total_stock: 40_500 }),
    { totalStock: 40_500 },
  ],
  [
    'a stock that was sold out meanwhile',
    { ...plain, stock: new ProductModel('42.5') },
    goodsWith({ total_stock: 0 }),
    { totalStock: 0 },
  ],
  ['a stock that was entered', plain, goodsWith({ total_stock: 40_500 }), { totalStock: 2010 }],
  [
    'specifications',
    { ...plain, specifications: [item, added] },
    goodsWith({
      stock: [
        { ...sku, stock_num: '700', sku_specs: [pink] },
        { ...sku, stock_num: '1500' },
      ],
    }),
    {
      specParams: {
        specItem: { id: 1, text: '规格' },
        specValues: [darkRed.spec_value, blue.spec_value],
      },
      stock: [
        { code: null, price: '3.00', stockNum: '1500', barcode: '690', skuSpecs: [darkRed] },
        { code: null, price: '', stockNum: '0', barcode: null, skuSpecs: [blue] },
      ],
    },
  ],
])('sends the stock of %s', (_, form, now, expected) => {
  const request = assemblyDateForCreatGoods(form, form.specifications.length > 0 ? ids : null, now);
  expect(readJson(request.item_stock_v2_param as string)).toEqual(expected);
  expect('item_price_param' in request).toBe(form.specifications.length === 0);
});

// Without a barcode, group, pictures or goods, their keys are left out altogether rather than sent
// empty.
it('names the goods only when there is one', () => {
  expect(Object.keys(assemblyDateForCreatGoods(plain, null, null))).toEqual([
    'title',
    'unit',
    'item_price_param',
    'item_stock_v2_param',
  ]);
  const goodsInfoModel = goodsWith({});
  expect(assemblyDateForCreatGoods({ ...plain, goodsInfoModel }, null, goodsInfoModel)).toMatchObject({
    id: 7,
    spu_id: 8,
    goods_no: 'P8',
  });
});
