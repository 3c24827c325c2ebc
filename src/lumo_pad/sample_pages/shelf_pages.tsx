/*
 * Two pages that open each other, to try the ways forward and back. The shelf opens an item either
 * through QelNavigator or with openPage from its own element, and shows the result once the
 * promise resolves. The item gives its result through closePage, and it can also open a further
 * shelf or go back to one.
 */
import { useRef, useState } from 'preact/compat';
import { QelNavigator } from '@/qel_route_plugin';
import { closePage, openPage, type PageBuilder } from '@/toolkit/page_container';
import style from './sample_pages.module.css';

/** Opens items in each way there is, and shows what comes back. */
function Shelf() {
  const page = useRef<HTMLElement>(null);
  // Shown as JSON: choosing the tea turns this into {"picked":"茶"}.
  const [result, setResult] = useState<unknown>('—');
  const show = (opened: Promise<unknown>) => void opened.then(setResult);
  // The spread makes a plain record of the arguments. It copies only the top level, so a function
  // such as onLook goes along unchanged.
  const open = (args: object) => openPage(page.current, '//sample/item', { ...args });
  return (
    <main ref={page} className={style.page}>
      <h1>货架</h1>
      <input aria-label="备注" />
      <p>返回结果：{JSON.stringify(result)}</p>
      <button type="button" onClick={() => show(QelNavigator.push('//sample/item', { item: '茶' }))}>
        打开商品
      </button>
      <button type="button" onClick={() => show(open({ item: '茶', onLook: () => setResult('看过了') }))}>
        在本页内打开商品
      </button>
      <button
        type="button"
        onClick={() => show(QelNavigator.push('//verify/verify_history', { from: 'shelf' }, true))}
      >
        打开主程序的页面
      </button>
      <ol>
        {Array.from({ length: 60 }, (_, row) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows never change
          <li key={row}>第 {row + 1} 层</li>
        ))}
      </ol>
    </main>
  );
}

/**
 * Both props are unknown because they come from page arguments. Only the button that opens the
 * item within the page passes a function as onLook, so the look button is missing when the item
 * was opened through QelNavigator.
 */
function Item({ item, onLook }: { item: unknown; onLook: unknown }) {
  const page = useRef<HTMLElement>(null);
  return (
    <main ref={page} className={style.page}>
      <h1>商品：{String(item)}</h1>
      {typeof onLook === 'function' && (
        <button type="button" onClick={() => onLook()}>
          看一看
        </button>
      )}
      <button type="button" onClick={() => closePage(page.current, { picked: item })}>
        选择
      </button>
      <button type="button" onClick={() => QelNavigator.push('//sample/shelf')}>
        打开另一个货架
      </button>
      <button type="button" onClick={() => QelNavigator.popUntil('//sample/shelf')}>
        回到货架
      </button>
    </main>
  );
}

export const shelfPage: PageBuilder = () => <Shelf />;
/**
 * The arguments may be absent; both props are then undefined.
 */
export const itemPage: PageBuilder = (_name, args) => <Item item={args?.item} onLook={args?.onLook} />;
