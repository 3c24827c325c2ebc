/*
 * Stocks the shelves of the demo shop: a table of goods by category is turned into records with
 * ids, barcodes and a flag for what is sold by weight. Ids and barcodes follow from the place of a
 * line in the table, so its order matters.
 */
import { records } from '../shop';

/** A good of the demo shop, one SKU each. Amounts in fen, quantities in thousandths of the unit. */
export interface Good {
  id: number;
  skuId: number;
  name: string;
  barcode: string;
  category: string;
  unit: string;
  /** Sold by weight. */
  weighed: boolean;
  price: number;
  cost: number;
  stock: number;
}

/**
 * An apple line with 1280 and 42500 means 12.80 yuan a kilogram and 42.5 kilograms in stock.
 */
type Line = readonly [name: string, unit: string, price: number, cost: number, stock: number];

const SHELVES: Record<string, readonly Line[]> = {
  水果: [
    ['红富士苹果', '千克', 1280, 760, 42500],
    ['海南香蕉', '千克', 798, 420, 31200],
    ['赣南脐橙', '千克', 1180, 690, 26800],
    ['阳光玫瑰葡萄', '千克', 3980, 2600, 8350],
  ],
  蔬菜: [
    ['本地青菜', '千克', 598, 280, 18600],
    ['西红柿', '千克', 880, 460, 22400],
    ['黄心土豆', '千克', 498, 240, 56000],
  ],
  粮油: [
    ['东北大米 5kg', '袋', 4990, 3600, 36000],
    ['压榨花生油 5L', '桶', 13990, 10800, 14000],
    ['高筋面粉 2.5kg', '袋', 2190, 1500, 25000],
    ['鸡蛋挂面 1kg', '包', 1290, 820, 48000],
  ],
  乳品: [
    ['鲜牛奶 950ml', '盒', 1890, 1320, 24000],
    ['原味酸奶 8 杯', '组', 2280, 1560, 16000],
    ['儿童奶酪棒', '袋', 2680, 1850, 12000],
  ],
  饮料: [
    ['矿泉水 550ml', '瓶', 200, 95, 288000],
    ['无糖乌龙茶 500ml', '瓶', 500, 290, 120000],
    ['鲜榨橙汁 1L', '瓶', 1690, 1080, 18000],
    ['精酿啤酒 330ml', '罐', 980, 560, 96000],
  ],
  零食: [
    ['原味瓜子 260g', '袋', 1190, 720, 40000],
    ['海盐苏打饼干', '盒', 1390, 860, 33000],
    ['黑巧克力 100g', '块', 2580, 1690, 21000],
    ['每日坚果 7 包', '盒', 4980, 3300, 15000],
  ],
  日用: [
    ['抽纸 10 包', '提', 2990, 2050, 28000],
    ['薰衣草洗衣液 2kg', '瓶', 3690, 2400, 17000],
    ['竹纤维毛巾', '条', 1590, 780, 0],
  ],
};

/** A barcode as scanners check it: the last digit makes the weighted sum a multiple of ten. */
function barcodeOf(number: number) {
  const digits = `690712${String(number).padStart(6, '0')}`;
  // Digits in even places, counted from 0, weigh 1 and the others 3. For number 1, 690712000001
  // gives 7 + 19 * 3 = 64.
  const sum = [...digits].reduce((total, digit, index) => total + Number(digit) * (index % 2 ? 3 : 1), 0);
  // A sum of 64 needs 6 more, so the barcode is 6907120000016. The outer remainder turns 10 into 0
  // when the sum is a multiple of ten already.
  return `${digits}${(10 - (sum % 10)) % 10}`;
}

/**
 * The index runs on across categories: the first vegetable is the fifth line, with id 700005 and
 * SKU 800005. A line put in between shifts the numbers and barcodes of those after it.
 */
export const goods = records<Good>('goods', () =>
  Object.entries(SHELVES)
    .flatMap(([category, lines]) => lines.map((line) => ({ category, line })))
    .map(({ category, line: [name, unit, price, cost, stock] }, index) => ({
      id: 700001 + index,
      skuId: 800001 + index,
      name,
      barcode: barcodeOf(index + 1),
      category,
      unit,
      weighed: unit === '千克',
      price,
      cost,
      stock,
    })),
);
