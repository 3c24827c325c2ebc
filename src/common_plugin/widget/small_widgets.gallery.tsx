/*
 * Shows small widgets that need little or no state: copying a text, the search input, scroll
 * shadows, outcomes, dashed lines and throttled taps. Where a widget only reports something, a
 * small component around it keeps the reports in state and draws them, so that one can see when a
 * callback ran.
 */
import { useState } from 'preact/compat';
import type { GalleryEntry } from '../../../gallery/gallery_entry';
import { copyText } from '../utils/copy_text';
import { Outcome } from './outcome/outcome';
import { KQDashedLine } from './ui_kits/dashed_line';
import { KQSearchInputWidget } from './ui_kits/kq_search_input_widget';
import { ScrollShadowContainer } from './ui_kits/scroll_shadow_container';
import { ThrottleGestureDetector } from './ui_kits/throttle_gesture_detector';

/**
 * Gives back a function, not an element, so that `cells(12)` can stand among the states directly.
 * Twelve cells of 185 pixels need at least 2220 and three need 555, which is why one scrolls and
 * the other fits in a container wide enough.
 */
const cells = (count: number) => () => (
  <ScrollShadowContainer>
    {Array.from({ length: count }, (_, cell) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the cells never change
      <div key={cell} style={{ width: 185, padding: 24, borderRight: '1px solid var(--kq-line)' }}>
        列 {cell + 1}
      </div>
    ))}
  </ScrollShadowContainer>
);

function Search() {
  const [reports, setReports] = useState<string[]>([]);
  // Appends to the latest list, not to the one of this drawing, so two reports before the next
  // drawing are both kept.
  const add = (report: string) => setReports((all) => [...all, report]);
  return (
    <>
      <KQSearchInputWidget
        placeholder="请输入购卡客户"
        inputSubmitted={(text) => add(`搜索 ${text}`)}
        clickCancel={() => add('取消')}
      />
      <output>{reports.join('，')}</output>
    </>
  );
}

/**
 * The number shows how many taps got through: two in quick succession raise it by one, and only
 * after a delay.
 */
function Throttled() {
  const [count, setCount] = useState(0);
  return (
    <ThrottleGestureDetector style={{ padding: 12 }} onTap={() => setCount(count + 1)}>
      选择（已选 {count} 次）
    </ThrottleGestureDetector>
  );
}

export default {
  title: 'Small widgets',
  states: {
    'copies a text': () => (
      <button type="button" onClick={(event) => copyText(event.currentTarget, 'CK2605010001')}>
        CK2605010001
      </button>
    ),
    'search input': () => <Search />,
    'more than fits': cells(12),
    'all of it fits': cells(3),
    'how something has ended': () => (
      <>
        <Outcome isSuccess headline="核销成功" />
        <Outcome isSuccess={false} headline="验证失败" size={42} />
      </>
    ),
    'dashed line': () => <KQDashedLine />,
    'dashed line, short': () => (
      <div style={{ width: 100 }}>
        <KQDashedLine />
      </div>
    ),
    'throttled taps': () => <Throttled />,
  },
} satisfies GalleryEntry;
