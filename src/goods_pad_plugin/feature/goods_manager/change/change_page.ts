import { GoodsComponent } from '@/common_plugin/widget/goods_grid';
import { page, slot } from '@/toolkit/page_store';
import { changeEffects } from './change_effect';
import { type ChangeKind, priceKind, stockKind } from './change_kind';
import { ChangeState, changeReducers, skus } from './change_state';
import { ChangeView } from './change_view';

const changePage = (kind: ChangeKind) =>
  page({
    initState: ({ args }) => new ChangeState(kind, args),
    view: ChangeView,
    loads: [skus],
    reducers: changeReducers,
    effects: changeEffects,
    slots: { goods: slot('goods', GoodsComponent) },
  });

/** New prices for all SKUs of some goods. */
export const ChangePricePage = changePage(priceKind);

/** New stock for all SKUs of some goods. */
export const ChangeStockPage = changePage(stockKind);
