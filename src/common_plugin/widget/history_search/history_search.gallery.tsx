/*
 * Shows the search history panel over a list held in local state, so a tapped text appears in the
 * output below it and the bin button empties the list without touching what `SearchHistory` keeps.
 */
import { useState } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { HistorySearchView } from './history_search_component';

const searches = [
  '牛奶',
  '6901234567892',
  '茶',
  '有机认证进口全脂高钙纯牛奶礼盒装',
  '棉袜',
  '啤酒',
  'S800001',
];

function Panel() {
  const [historyList, setHistoryList] = useState(searches);
  const [searched, setSearched] = useState('');
  return (
    <div style={{ width: 450, height: 240 }}>
      <HistorySearchView
        historyList={historyList}
        onSearch={setSearched}
        onRemove={() => setHistoryList([])}
      />
      <output>{searched}</output>
    </div>
  );
}

export default {
  title: 'Search history',
  states: { 'a few searches': () => <Panel /> },
} satisfies GalleryEntry;
