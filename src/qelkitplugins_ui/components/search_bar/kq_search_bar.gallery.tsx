/*
 * Shows the search bar in its sizes and with or without text, scanning and cancelling. Each state
 * passes only what differs from a shared bar with a placeholder.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQSearchBar, type KQSearchBarProps } from './kq_search_bar';

const Bar = (props: Partial<KQSearchBarProps>) => (
  <div style={{ background: 'var(--kq-white)' }}>
    <KQSearchBar placeHolder="请输入商品名称/条码" {...props} />
  </div>
);
/**
 * Does nothing when pressed, but its presence is what makes the scan button appear, as long as the
 * box is empty.
 */
const scan = () => {};

export default {
  title: 'Search bar',
  states: {
    empty: () => <Bar />,
    'with scanning': () => <Bar clickScanCallback={scan} />,
    'with a text': () => <Bar clickScanCallback={scan} searchText="可乐 330ml" />,
    'with a text, without cancelling': () => <Bar searchText="可乐 330ml" showCancelBtnChange={false} />,
    'empty, with cancelling': () => <Bar clickScanCallback={scan} showCancelBtnChange />,
    big: () => <Bar clickScanCallback={scan} searchBarSize="big" showCancelBtnChange />,
    'big, with a long text': () => <Bar searchText={'可乐 330ml 罐装 '.repeat(20)} searchBarSize="big" />,
  },
} satisfies GalleryEntry;
