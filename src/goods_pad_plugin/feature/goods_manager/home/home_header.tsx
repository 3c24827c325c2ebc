import { showChoicePopover } from '@/common_plugin/widget/choice_popover/show_choice_popover';
import { TimeRangeTextWidget } from '@/common_plugin/widget/time_range_filter/time_range_text_widget';
import { KQButton, KQSearchBar } from '@/qelkitplugins_ui';
import { useText } from '@/toolkit/text';
import { GoodsManagerHomeAction, goods, type HomeProps } from './goods_manager_home_state';
import style from './home_header.module.css';

const statuses = [
  { title: '全部状态', status: null },
  { title: '已上架', status: 1 },
  { title: '已下架', status: 0 },
];

/** The search, and beside it, unless something is being searched, the filter and the way to a new goods. */
export function HomeHeader({ state, dispatch, isSearchMode }: HomeProps & { isSearchMode: boolean }) {
  const { searchKey, status } = state.goods.asked;
  const hasText = useText(state.search) !== '';
  const search = (text: string) => dispatch(GoodsManagerHomeAction.startSearch(text));
  return (
    <header className={style.header}>
      <div className={style.search}>
        <KQSearchBar
          placeHolder="请输入商品名称/条码"
          searchBarSize="big"
          textEditingController={state.search}
          focusNode={state.searchFocus}
          // Once a search has ended there is nothing to cancel.
          showCancelBtnChange={isSearchMode || hasText || searchKey ? undefined : false}
          inputSubmitted={search}
          clickCancel={() => search('')}
        />
      </div>
      {/* A chosen status counts for what a search has found, too: out of sight, goods would seem to be missing. */}
      {!isSearchMode && (!searchKey || status !== null) && <StatusChip state={state} dispatch={dispatch} />}
      {!isSearchMode && !searchKey && <NewGoodsButton dispatch={dispatch} />}
    </header>
  );
}

function StatusChip({ state, dispatch }: HomeProps) {
  const { asked } = state.goods;
  const choose = async (chip: Element) => {
    const chosen = await showChoicePopover(chip, {
      title: '商品状态',
      choices: statuses,
      textOf: ({ title }) => title,
      isChosen: ({ status }) => status === asked.status,
    });
    if (chosen) await dispatch(goods.load({ ...asked, status: chosen.status }));
  };
  const title = statuses.find(({ status }) => status === asked.status)?.title ?? '';
  return (
    <div className={style.chip}>
      <TimeRangeTextWidget text={title} onTap={choose} isDark />
    </div>
  );
}

export const NewGoodsButton = ({ dispatch }: Pick<HomeProps, 'dispatch'>) => (
  <KQButton
    title="新建商品"
    size="normal"
    type="fill"
    onPressed={() => dispatch(GoodsManagerHomeAction.jumpToCreatGoods(null))}
  />
);
