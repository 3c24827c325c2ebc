import type { NativePage } from '../host/native_pages';
import type { NativePageView } from './native_page';

const found = import.meta.glob('./*.tsx', { eager: true, import: 'default' }) as Record<
  string,
  NativePageView
>;
const views = new Map(Object.values(found).map(({ name, draw }) => [name, draw]));

/** Draws a page of the host; undefined when the counter has only its name. */
export const drawNativePage = (page: NativePage) => (page.draw ?? views.get(page.name))?.(page);
