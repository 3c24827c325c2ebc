/*
 * Shows the price change of a whole order together with its confirm bar. What is typed is kept in
 * local state and feeds both parts, so the total follows the input. Confirming does nothing here.
 */
import { useState } from 'preact/compat';
import { ChangePriceWindow } from '@/trade_common_plugin/feature/change_price/change_price_service';
import {
  type EnteredPrices,
  orderTotal,
  type PriceChange,
  startingChange,
} from '@/trade_common_plugin/feature/change_price/price_change';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { ConfirmBar } from './confirm_bar';
import { GoodsPriceWholeChangeComponent } from './goods_price_whole_change_component';

/**
 * An order that was reduced once already: 10000 − 300 = 9700, with no postage. `startingChange`
 * derives the first entry from it, so the amounts should keep agreeing.
 */
const order = ChangePriceWindow.fromJson({
  changePrice: '-300',
  realPrice: '9700',
  editOriginalItemsPrice: '10000',
  postage: '0',
});

function WholeOrder() {
  const [entered, setEntered] = useState<EnteredPrices<PriceChange>>({
    change: startingChange(order),
    postage: null,
  });
  return (
    <div style={{ width: 640, background: 'var(--kq-fill)' }}>
      <GoodsPriceWholeChangeComponent window={order} entered={entered} onChanged={setEntered} />
      <ConfirmBar total={orderTotal(order, entered)} onSubmit={() => {}} />
    </div>
  );
}

export default {
  title: 'Price of a whole order',
  states: { 'reduced before': () => <WholeOrder /> },
} satisfies GalleryEntry;
