/*
 * Lays out the page on which an order is edited. The outer component draws the navigation bar and
 * leaves the body to LoadedView, which gets the order's start state; the body then puts header,
 * tabs, tables, bottom bar and picker together. What differs between orders is asked of the kind,
 * and the two tables arrive as slots.
 */
import { LoadedView } from '@/common_plugin/load';
import { goBackItem, KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import type { Dispatch, ViewProps } from '@/toolkit/page_store';
import { BottomBar } from '../edit/bottom_bar';
import { ItemMoreAction } from '../edit/cells';
import { GoodsSection } from '../edit/goods_section';
import style from './edit_main.module.css';
import type { AnyKind, OrderEditLink } from './order_edit_kind';
import { type AnyOrder, OrderEditAction } from './order_edit_state';
import { secondaryListOf } from './secondary_goods';
import { Segments } from './segments';
import { SelectPane } from './select_pane';
import { StockReceiptEditHeader } from './stock_receipt_edit_header';

interface Props extends ViewProps<AnyOrder, 'goods' | 'secondaryGoods'> {
  kind: AnyKind;
}

/** The page of every stock order that is edited: what it is about, its lines, and the goods to choose from. */
export const StockReceiptEditWidget = (props: Props) => {
  const { kind, state, dispatch } = props;
  // Going back is dispatched as an action, so the page's effects can decide what leaving involves.
  const back = goBackItem(() => dispatch(OrderEditAction.leave()));
  return (
    <KQCupertinoPageScaffold
      navigationBar={<KQNavigationBar title={kind.title(state)} heroTag="edit_main" leadingItems={[back]} />}
    >
      <LoadedView of={state.start} dispatch={dispatch}>
        {() => <Order {...props} />}
      </LoadedView>
    </KQCupertinoPageScaffold>
  );
};

/**
 * The later spreads win for the tips of the first table: those of the kind, then those of its
 * primary section, then '暂无商品' once the order has lines. So an order with 3 lines whose table
 * shows 0 items gets '暂无商品', not the hint for an empty order. Asking for the secondary list also
 * renews the second table when the lines have changed. The picker needs an abilityCode, and is
 * left out only when showSelectPage gives exactly false; a kind without that method shows it.
 */
function Order({ kind, state, dispatch, slots }: Props) {
  const actions = kind.editActions?.(state) ?? [];
  return (
    <div className={style.order}>
      <StockReceiptEditHeader info={kind.buildBasicInfo(state)} link={kind.headerLink} dispatch={dispatch} />
      {actions.length > 0 && <EditActions actions={actions} dispatch={dispatch} />}
      <div className={style.panes}>
        <div className={style.edit}>
          <Segments segments={kind.segments?.(state)} selected={state.segment} dispatch={dispatch} />
          <div className={style.area}>
            <GoodsSection
              tips={kind.emptyTips?.(state)}
              {...kind.sections?.primary}
              {...(state.goodsList.length > 0 && { tips: '暂无商品' })}
              isEmpty={state.goods.itemCount === 0}
            >
              {slots.goods}
            </GoodsSection>
            {kind.sections && (
              <GoodsSection {...kind.sections.secondary} isEmpty={secondaryListOf(kind, state).length === 0}>
                {slots.secondaryGoods}
              </GoodsSection>
            )}
          </div>
          <BottomBar {...kind.bottomBar(state)} dispatch={dispatch} />
        </div>
        {kind.abilityCode && kind.showSelectPage?.(state) !== false && (
          <div className={style.select}>
            <SelectPane kind={kind} state={state} dispatch={dispatch} />
          </div>
        )}
      </div>
    </div>
  );
}

/**
 * Titles serve as keys, so they must differ within one order.
 */
const EditActions = ({ actions, dispatch }: { actions: OrderEditLink[]; dispatch: Dispatch }) => (
  <div className={style.actions}>
    {actions.map(({ title, action }) => (
      <ItemMoreAction key={title} title={title} onPressed={() => dispatch(action)} />
    ))}
  </div>
);
