/*
 * Draws the deposit page's search box and, below it, either the search history or the goods found.
 * Typing goes through the controller and focus node kept in the state; everything else is
 * dispatched as an action or a load. The focus decides which of the two stands there, so a search
 * has to take the focus away before its result can be seen.
 */
import { LoadedView } from '@/common_plugin/load';
import { HistorySearchComponent } from '@/common_plugin/widget/history_search/history_search_component';
import { TipIcon } from '@/common_plugin/widget/tip_icon/tip_icon';
import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar, KQSearchBar } from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import type { Dispatch } from '@/toolkit/page_store';
import { useText } from '@/toolkit/text';
import { useStore } from '@/toolkit/use_store';
import { HISTORY } from './deposit_effect';
import { DepositItem } from './deposit_item';
import style from './deposit_list.module.css';
import { chosen, DepositListAction, type DepositState, goods } from './deposit_state';

interface Props {
  state: DepositState;
  dispatch: Dispatch;
}

export function DepositList({ state, dispatch }: Props) {
  const { search, focusNode, hasBackCamera } = state;
  // Subscribing draws the list anew when the focus comes or goes; reading `hasFocus` alone would
  // not.
  const isSearching = useStore(focusNode.subscribe, () => focusNode.hasFocus);
  const hasText = useText(search) !== '';
  // Serves both the box and the history, so a text picked from the history is searched like a
  // typed one.
  const submit = (text: string) => dispatch(DepositListAction.submitSearch(text));
  // Clearing the box does the same as cancelling: both empty the text and load the list without a
  // search.
  const cancel = () => dispatch(DepositListAction.submitCancel());
  // Handed to the box only once the state says that there is a camera, so there is no scan
  // callback before that is known.
  const scan = () => dispatch(DepositListAction.scanClick());
  return (
    <KQCupertinoPageScaffold navigationBar={<KQNavigationBar title="寄存商品" hasBack />}>
      <div className={style.list}>
        <KQSearchBar
          placeHolder="请输入商品名称/条码"
          searchBarSize="big"
          textEditingController={search}
          focusNode={focusNode}
          showCancelBtnChange={isSearching || hasText}
          inputSubmitted={submit}
          clickCancel={cancel}
          clickClearCallback={cancel}
          clickScanCallback={hasBackCamera.value ? scan : undefined}
        />
        {isSearching ? (
          <HistorySearchComponent historyKey={HISTORY} onSearch={submit} />
        ) : (
          <Goods state={state} dispatch={dispatch} />
        )}
      </div>
    </KQCupertinoPageScaffold>
  );
}

/**
 * The total is hidden only for a loaded list without rows. While there is no list, its length is
 * undefined, which is not 0, so the line stands there with "-". A total of 0 is shown as 0, since
 * `??` replaces only null and undefined.
 */
const Goods = ({ state, dispatch }: Props) => (
  <>
    {state.goods.value?.length !== 0 && (
      <p className={style.total}>
        件数：{(state.goods.value && state.goods.reply?.total) ?? '-'}
        <TipIcon text="所有寄存商品可取数量总和" width={200} theme="light" />
      </p>
    )}
    <div className={style.goods}>
      <LoadedView
        of={state.goods}
        dispatch={dispatch}
        empty={<KQEmptyView assetType="search" title="没有搜索到相关商品" />}
      >
        {(rows) => (
          <LongList
            rowHeight={100}
            rows={rowsOf(rows, goods.keyOf, (row) => {
              // Rows are compared by `goods.isSame` and not as objects, so that a row can still be
              // matched after the list has been loaded again.
              const isSelected = goods.isSame(row, state.chosen.asked);
              // A press on the selected row does nothing once its customers are there. While
              // `chosen` has no value, the same press loads them again.
              const isOpen = isSelected && state.chosen.value !== null;
              const open = () => !isOpen && dispatch(chosen.load(row));
              return <DepositItem goods={row} isSelected={isSelected} onSelect={open} />;
            })}
          />
        )}
      </LoadedView>
    </div>
  </>
);
