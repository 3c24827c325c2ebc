/*
 * Keeps the clerks of the shop and tells which of them is signed in, as chosen in a setting.
 */
import { setting } from '../../host/settings';
import { records } from '../shop';

interface Clerk {
  id: number;
  name: string;
  phone: string;
  role: '店长' | '收银员';
}

export const staff = records<Clerk>('staff', () => [
  { id: 5001, name: '林小满', phone: '13900010001', role: '店长' },
  { id: 5002, name: '周安', phone: '13900010002', role: '收银员' },
  { id: 5003, name: '许一诺', phone: '13900010003', role: '收银员' },
]);

/**
 * The choices are taken once, when the module loads, so a clerk added later isn't among them.
 */
const clerk = setting({
  name: 'clerk',
  title: '当前店员',
  initial: 5001,
  choices: staff.rows.map(({ id, name }) => [id, name] as const),
});

/** Who is signed in at this tablet. */
export const signedIn = () => staff.get(clerk.value);
