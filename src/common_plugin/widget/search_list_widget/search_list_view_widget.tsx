import { type ReactNode, useState } from 'preact/compat';
import { type LoadedPages, LoadedView, loadsPages } from '@/common_plugin/load';
import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar } from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import {
  type Action,
  type EffectContext,
  PageView,
  page,
  type RowKey,
  type ViewProps,
} from '@/toolkit/page_store';
import { TextEditingController } from '@/toolkit/text';
import { TickRow } from '../tick_row/tick_row';
import { KQSearchInputWidget } from '../ui_kits/kq_search_input_widget';
import style from './search_list_view_widget.module.css';

interface Props<Row> {
  /** In a bar with a back arrow that closes the panel. */
  title?: string;
  /** Of the search field; without it there is none. */
  placeholder?: string;
  emptyText?: string;
  /**
   * At the end of the search field's line, or else of the title's: what changes the list, such as a switch. `reload`
   * then asks anew for what stands in the field.
   */
  trailing?: (reload: () => void) => ReactNode;
  /** Gives one page of what the text finds; the first is 1. `shown`: the rows that are there, as when they are renewed. */
  ask: (text: string, pageNo: number, shown: readonly Row[] | null) => Promise<readonly Row[]>;
  keyOf: (row: Row) => RowKey;
  /** The key of the marked row. */
  chosen?: RowKey | null;
  /** Gets the tapped element, too, for what there is to say about the choice. */
  onChoose: (row: Row, button: Element) => void;
  /** How a row looks, beside its tick. `MatchedText` shows what was searched for. */
  children: (row: Row, text: string) => ReactNode;
}

/**
 * A long list of the server's to search in and to choose from, for a panel, a dialog or a popover. What it is given
 * counts as it opens.
 *
 *     const vendor = await KQModalRoute.push<Vendor>(anchor, 0.4, (panel) => (
 *       <SearchListViewWidget title="选择供应商" placeholder="输入供应商名称" ask={…} keyOf={…} onChoose={panel.close}>
 *         {({ name }, text) => <MatchedText text={name} match={text} />}
 *       </SearchListViewWidget>
 *     ));
 */
export function SearchListViewWidget<Row>(props: Props<Row>) {
  const [list] = useState(() => searchList(props));
  return <PageView page={list} />;
}

function searchList<Row>(list: Props<Row>) {
  const rows = loadsPages('rows', {
    ask: async ({ state }: EffectContext<SearchListState<Row>>, text: string, pageNo) => ({
      items: await list.ask(text, pageNo, state.rows.value),
    }),
    keyOf: list.keyOf,
  });
  return page({
    initState: (): SearchListState<Row> => ({
      list,
      load: rows.load,
      rows: rows.initial(''),
      search: new TextEditingController(),
    }),
    view: SearchListView<Row>,
    loads: [rows],
  });
}

interface SearchListState<Row> {
  list: Props<Row>;
  load: (text: string) => Action;
  rows: LoadedPages<string, Row, { items: readonly Row[] }>;
  /** What stands in the search field. */
  search: TextEditingController;
}

const SearchListView = <Row,>({ state, dispatch }: ViewProps<SearchListState<Row>>) => {
  const { list, load, rows, search } = state;
  const trailing = list.trailing?.(() => dispatch(load(search.text.trim())));
  return (
    <KQCupertinoPageScaffold
      resizeToAvoidBottomInset
      navigationBar={
        list.title && (
          <KQNavigationBar title={list.title} trailingWidget={list.placeholder ? undefined : trailing} />
        )
      }
    >
      <div className={style.list}>
        {list.placeholder && (
          <div className={style.search}>
            <KQSearchInputWidget
              placeholder={list.placeholder}
              textEditingController={search}
              inputingCallback={(text) => !text && rows.asked && dispatch(load(''))}
              inputSubmitted={(text) => dispatch(load(text))}
              clickCancel={() => dispatch(load(''))}
            />
            {trailing}
          </div>
        )}
        <LoadedView
          of={rows}
          dispatch={dispatch}
          empty={<KQEmptyView assetType="search" title={list.emptyText} />}
        >
          {(all) => (
            <LongList
              rowHeight={44}
              rows={rowsOf(all, list.keyOf, (row) => (
                <TickRow
                  isChosen={list.keyOf(row) === list.chosen}
                  onTap={(button) => list.onChoose(row, button)}
                >
                  {list.children(row, rows.asked ?? '')}
                </TickRow>
              ))}
            />
          )}
        </LoadedView>
      </div>
    </KQCupertinoPageScaffold>
  );
};

/** A text with what it was found by set off, the first time that it is in there. */
export function MatchedText({ text, match }: { text: string; match: string }) {
  const start = match ? text.indexOf(match) : -1;
  if (start < 0) return text;
  return (
    <>
      {text.slice(0, start)}
      <mark className={style.match}>{match}</mark>
      {text.slice(start + match.length)}
    </>
  );
}
