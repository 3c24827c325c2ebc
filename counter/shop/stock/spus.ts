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

const PICTURES: Record<string, string> = {
  水果: 'apple',
  饮料: 'tea',
  日用: 'carton',
  粮油: 'shelf',
};

const picturesOf = (category: string) =>
  category in PICTURES ? [`/device_file/storage/emulated/0/DCIM/Camera/${PICTURES[category]}.svg`] : [];

export const spus = records<Spu>('spus', () => {
  const families = new Map(firstGoods().map(({ family, category }) => [family, category]));
  return [...families].map(([name, category], index) => ({
    id: 700001 + index,
    no: `P${700001 + index}`,
    code: `QH${700001 + index}`,
    name,
    categoryId: categories.rows.find((row) => row.name === category)?.id ?? 0,
    pictures: picturesOf(category),
    isDisplayed: true,
  }));
});
