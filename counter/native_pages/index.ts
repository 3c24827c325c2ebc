import type { NativePage } from '../host/native_pages';
import type { NativePageView } from './native_page';

const files = import.meta.glob<{ default: NativePageView }>('./*.tsx', { eager: true });
const views = new Map(Object.values(files).map(({ default: { name, draw } }) => [name, draw]));

/** Draws a page of the host; undefined when the counter has only its name. */
export const drawNativePage = (page: NativePage) => (page.draw ?? views.get(page.name))?.(page);
