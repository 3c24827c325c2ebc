/*
 * Draws the host's open pages in the order of their list. Where drawNativePage gives null or
 * undefined, a plain section shows the page's name and arguments instead.
 */
import { stringify } from 'lossless-json';
import { Fragment } from 'preact/compat';
import { type NativePage, nativePages } from '../host/native_pages';
import { useShown } from '../host/shown';
import { drawNativePage } from '../native_pages';
import style from './native_pages.module.css';

/** The pages and dialogs of the host, above the app. */
export function NativePages() {
  return useShown(nativePages).map((page) => (
    <Fragment key={page.id}>{drawNativePage(page) ?? <StandIn page={page} />}</Fragment>
  ));
}

/**
 * The stringify of lossless-json also writes bigint values as plain numbers, on which
 * JSON.stringify throws.
 */
const StandIn = ({ page }: { page: NativePage }) => (
  <section className={style.page} aria-label={`主程序页面 ${page.name}`}>
    <h1>主程序的页面</h1>
    <p className={style.name}>{page.name}</p>
    <p>这里是收银主程序自己的页面，演示环境只显示它收到的参数。</p>
    <pre className={style.args}>{stringify(page.args, null, 2)}</pre>
    <button type="button" onClick={() => page.close()}>
      关闭
    </button>
  </section>
);
