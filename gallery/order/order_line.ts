/**
 * Makes up order lines for the gallery. Everything follows from the id, so the same id gives the
 * same line.
 */
export interface OrderLine {
  readonly uniqueId: number;
  readonly code: string;
  readonly name: string;
  /** Up to three further lines of text, so that rows are of different heights. */
  readonly details: readonly string[];
  readonly unit: string;
  readonly stock: number;
  readonly count: number;
}

const names = [
  '纯棉短袖T恤',
  '高腰直筒牛仔裤',
  '有机全脂牛奶 250ml×12 家庭装',
  '保温杯',
  '儿童防晒外套 轻薄透气款',
];

/**
 * Id 7 gives code 6900000000007, the third name, two details, stock 259 and count 8.
 */
export const makeLine = (id: number): OrderLine => ({
  uniqueId: id,
  code: `69${String(id).padStart(11, '0')}`,
  name: names[id % names.length] as string,
  details: ['规格：标准', `商品编码：SP${id}`, '库存单位：件'].slice(0, 1 + (id % 3)),
  unit: '件',
  stock: (id * 37) % 500,
  count: 1 + (id % 9),
});

export const makeLines = (count: number) => Array.from({ length: count }, (_, id) => makeLine(id));
