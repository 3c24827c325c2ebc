import { records } from '../shop';
import { categories } from './categories';
import { firstGoods } from './first_goods';

/** What the goods manager lists as one; each of its kinds is a row of `goods`. */
export interface Spu {
  id: number;
  no: string;
  /** Scanning it finds all of its kinds. */
  code: string;
  name: string;
  categoryId: number;
  /** Addresses. */
  pictures: string[];
  isDisplayed: boolean;
}

/** By the goods' own name, or else by that of their category. */
const PICTURES: Record<string, string> = {
  海南香蕉: 'banana',
  赣南脐橙: 'orange',
  阳光玫瑰葡萄: 'grapes',
  水果: 'apple',
  饮料: 'tea',
  日用: 'carton',
  粮油: 'shelf',
};

function picturesOf(name: string, category: string) {
  const picture = PICTURES[name] ?? PICTURES[category];
  return picture ? [`/device_file/storage/emulated/0/DCIM/Camera/${picture}.svg`] : [];
}

export const spus = records<Spu>('spus', () => {
  const families = new Map(firstGoods().map(({ family, category }) => [family, category]));
  return [...families].map(([name, category], index) => ({
    id: 700001 + index,
    no: `P${700001 + index}`,
    code: `QH${700001 + index}`,
    name,
    categoryId: categories.rows.find((row) => row.name === category)?.id ?? 0,
    pictures: picturesOf(name, category),
    isDisplayed: true,
  }));
});
