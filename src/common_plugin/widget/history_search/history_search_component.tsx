import { useEffect, useLayoutEffect, useRef, useState } from 'preact/compat';
import { KQIcon, KQIcons, keepFocus, usePress } from '@/qelkitplugins_ui';
import { interceptBack } from '@/toolkit/page_container';
import { hideSoftKeyboard } from '@/toolkit/text';
import style from './history_search.module.css';
import { SearchHistory } from './search_history';

interface Props {
  /** Under which the page keeps its searches: `SearchHistory.add(historyKey, text)`. */
  historyKey: string;
  /** Searches again. */
  onSearch: (text: string) => unknown;
}

/** The last searches, to tap in place of typing them. It stands in the place of the results while the field has the focus. */
export function HistorySearchComponent({ historyKey, onSearch }: Props) {
  const [historyList, setHistoryList] = useState<readonly string[]>([]);
  useEffect(() => {
    void SearchHistory.query(historyKey).then(setHistoryList);
  }, [historyKey]);
  const removeHistoryRecord = () => {
    setHistoryList([]);
    return SearchHistory.clear(historyKey);
  };
  return <HistorySearchView historyList={historyList} onSearch={onSearch} onRemove={removeHistoryRecord} />;
}

interface ViewProps extends Pick<Props, 'onSearch'> {
  historyList: readonly string[];
  onRemove: () => unknown;
}

export function HistorySearchView({ historyList, onSearch, onRemove }: ViewProps) {
  const panel = useRef<HTMLElement>(null);
  // The panel goes with the focus, and the page stays.
  useLayoutEffect(() => interceptBack(panel.current, hideSoftKeyboard), []);
  return (
    // A tap that took the focus from the search field would close the panel before it counts.
    <section ref={panel} className={style.panel} {...keepFocus}>
      <header className={style.header}>
        <h2>历史搜索</h2>
        <button type="button" aria-label="清空历史搜索" className={style.remove} {...usePress(onRemove)}>
          <KQIcon icon={KQIcons.bin} size={20} />
        </button>
      </header>
      <div className={style.chips}>
        {historyList.map((text) => (
          <Chip key={text} text={text} onTap={() => onSearch(text)} />
        ))}
      </div>
    </section>
  );
}

const Chip = ({ text, onTap }: { text: string; onTap: () => unknown }) => (
  <button type="button" className={style.chip} {...usePress(onTap)}>
    {text}
  </button>
);
