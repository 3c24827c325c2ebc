/*
 * Shows the tab bar in the gallery, mostly together with the pages below it. `Tabs` hands one
 * controller to both `KQTabBar` and `TabBarView`, so a tap above moves the pages and a swipe below
 * moves the box. The states vary the number of texts, the width and the first selected tab.
 */
import { useState } from 'preact/compat';
import { LongList, rowsOf } from '@/toolkit/long_list';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQTabBar } from './kq_tab_bar';
import { TabBarView } from './tab_bar_view';
import { TabController } from './tab_controller';

interface Options {
  texts: string[];
  width: number;
  selected?: number;
  isScrollable?: boolean;
}

function Tabs({ texts, width, selected, isScrollable }: Options) {
  // Made once and kept: a new controller at each redraw would lose the selected tab. Its length is
  // that of the first `texts`.
  const [controller] = useState(() => new TabController(texts.length, selected));
  return (
    <div style={{ display: 'flex', flexDirection: 'column', width, height: 260 }}>
      <KQTabBar controller={controller} tabs={texts.map((text) => ({ text }))} isScrollable={isScrollable} />
      <TabBarView controller={controller}>
        {texts.map((text) => (
          <Rules key={text} name={text} />
        ))}
      </TabBarView>
    </div>
  );
}

/**
 * Thirty rows of 48 px make 1440 px, far more than the 260 px of the whole, so each page scrolls
 * up and down by itself while it is swiped sideways.
 */
const Rules = ({ name }: { name: string }) => (
  <div style={{ height: '100%', overflowY: 'auto' }}>
    <LongList
      rowHeight={48}
      rows={rowsOf([...Array(30).keys()], Number, (row) => (
        <div style={{ padding: 12 }}>
          {name} {row + 1}
        </div>
      ))}
    />
  </div>
);

const tickets = ['普通小票', '分单小票', '转台小票'];
/**
 * Nine tabs; `selected={4}` counts from zero and so means the fifth, 已发货.
 */
const many = ['全部', '待付款', '待发货', '部分发货', '已发货', '已完成', '已关闭', '退款中', '历史订单'];

export default {
  title: 'Tab bar',
  states: {
    'three tabs': () => <Tabs texts={tickets} width={600} />,
    'one tab': () => <Tabs texts={['普通小票']} width={300} />,
    'many tabs, the fifth selected': () => <Tabs texts={many} width={440} selected={4} isScrollable />,
    'texts wider than their tabs': () => <Tabs texts={tickets} width={220} />,
    'no tabs': () => <KQTabBar controller={new TabController(0)} tabs={[]} />,
  },
} satisfies GalleryEntry;
