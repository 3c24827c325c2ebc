import { writeJson } from '@/toolkit/host_link';
import { useNativePages } from '../host/native_pages';
import style from './native_pages.module.css';

/** Stand-ins for the pages that the host itself has. */
export function NativePages() {
  return useNativePages().map((page) => (
    <section key={page.id} className={style.page} aria-label={`主程序页面 ${page.name}`}>
      <h1>主程序的页面</h1>
      <p className={style.name}>{page.name}</p>
      <p>这里是收银主程序自己的页面，演示环境只显示它收到的参数。</p>
      <pre className={style.args}>{indented(page.args)}</pre>
      <button type="button" onClick={() => page.close()}>
        关闭
      </button>
    </section>
  ));
}

const indented = (args: unknown) => JSON.stringify(JSON.parse(writeJson(args)), null, 2);
