/*
 * Draws the card of one specification, with name, barcode, price and stock, and a button that
 * removes it. The rows get the models of `item` directly; removal goes out as an action that
 * carries the item itself, not its place in the list. A new card brings itself into view when it
 * appears.
 */
import { useLayoutEffect, useRef } from 'preact/compat';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import type { SkuCreatItemState } from './goods_form';
import { infoModels, stockInfo, type Valuation } from './info_model';
import { InputTextRow, PriceOrStockRow } from './input_rows';
import { SkuCreatAction } from './sku_creat_state';
import style from './sku_creat_view.module.css';

interface Props {
  item: SkuCreatItemState;
  title: string;
  valuation: Valuation;
  dispatch: Dispatch;
}

/** A specification with its own price and stock. */
export function SkuCreatItem({ item, title, valuation, dispatch }: Props) {
  // Set by Preact before layout effects run, so the effect below finds the element there.
  const card = useRef<HTMLElement>(null);
  // True for an item without a SKU, as for one just added by the clerk; those that came with the
  // goods stay where they are.
  const isNew = !item.sku;
  // Runs on mounting, before the browser paints, so the list isn't seen to jump. Typing doesn't
  // repeat it, as it depends on `isNew` alone.
  useLayoutEffect(() => {
    // With 'nearest' the list scrolls no further than needed, and not at all if the card is fully
    // in view.
    if (isNew) card.current?.scrollIntoView({ block: 'nearest' });
  }, [isNew]);
  return (
    <section ref={card} className={style.card} aria-label={title}>
      <header className={style.heading}>
        <h2>
          {title}
          {item.furtherValues && <small>{item.furtherValues}</small>}
        </h2>
        <button
          type="button"
          data-once
          className={style.delete}
          aria-label={`删除${title}`}
          {...usePress(() => dispatch(SkuCreatAction.removeSpecification(item)))}
        >
          <KQIcon icon={KQIcons.clear} size={22} />
        </button>
      </header>
      <div className={style.line}>
        <InputTextRow model={item.name} info={infoModels.specificationName} />
        <InputTextRow model={item.barcode} info={infoModels.specificationBarcode} />
      </div>
      <div className={style.line}>
        <PriceOrStockRow model={item.price} info={infoModels.price} dispatch={dispatch} />
        <PriceOrStockRow model={item.stock} info={stockInfo(valuation)} dispatch={dispatch} />
      </div>
    </section>
  );
}
