import { useState } from 'preact/compat';
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { TickRow } from '@/common_plugin/widget/tick_row/tick_row';
import { KQButton, KQLoading, KQNumberInputOverlay, showModalPopup } from '@/qelkitplugins_ui';
import type { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import type { Anchor, Layer } from '@/toolkit/page_container';
import { ReceiptPopup } from '../popup/receipt_popup';
import style from './select_dialog.module.css';

/** One of the things that a code can mean. */
export interface SelectItem<Value> {
  value: Value;
  title: string | null;
  subtitle?: string;
}

interface Options {
  title?: string;
  /** Stands above the choices. */
  message?: string;
  /** The goods whose kinds these are, and the code that was scanned. */
  goods?: Goods | null;
  scanNo?: string;
}

export const StockSelectDialogPage = {
  /** Lets the clerk choose what a scanned code means; the first is marked. Null when he closes the popup. */
  async showModalPopup<Value>(anchor: Anchor, items: readonly SelectItem<Value>[], options: Options = {}) {
    await KQNumberInputOverlay.whenLeft();
    KQLoading.makeWay();
    return showModalPopup<SelectItem<Value>>(
      anchor,
      (popup) => <StockSelectDialog items={items} popup={popup as Layer<SelectItem<unknown>>} {...options} />,
      // A tap beside it would lose the scan.
      { dismissible: 'back' },
    );
  },
};

interface Props extends Options {
  items: readonly SelectItem<unknown>[];
  popup: Layer<SelectItem<unknown>>;
}

function StockSelectDialog({ items, popup, title = '扫码异常', message, goods, scanNo }: Props) {
  const [selected, setSelected] = useState(items[0]);
  return (
    <ReceiptPopup
      title={title}
      onClose={() => popup.close()}
      bottom={
        <KQButton title="确定" size="large" type="fill" width={168} onPressed={() => popup.close(selected)} />
      }
    >
      {message && <p className={style.message}>{message}</p>}
      {goods && <ScannedGoods goods={goods} scanNo={scanNo} />}
      <div className={style.list}>
        {items.map((item) => (
          <TickRow
            key={`${item.title} ${item.subtitle}`}
            hasLine
            isChosen={item === selected}
            onTap={() => setSelected(item)}
          >
            {item.title}
            {item.subtitle && <small>{item.subtitle}</small>}
          </TickRow>
        ))}
      </div>
    </ReceiptPopup>
  );
}

const ScannedGoods = ({ goods, scanNo }: { goods: Goods; scanNo?: string }) => (
  <div className={style.goods}>
    <GoodsPicture url={goods.photoUrl ?? goods.pictureUrl} size={80} />
    <div>
      <b>{goods.name}</b>
      <span>{scanNo}</span>
      <span>库存单位：{goods.unit}</span>
    </div>
  </div>
);
