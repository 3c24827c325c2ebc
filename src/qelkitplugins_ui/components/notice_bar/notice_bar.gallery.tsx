/*
 * Shows the notice bar in the gallery with a short text and a long one, standing still and
 * running, with icons and without.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQIcons } from '../icon/kq_icons';
import { KQNoticeBar } from './kq_notice_bar';

/**
 * The icon is also the key in its list, so the items of one side need different icons.
 */
const items = {
  leftItems: [{ icon: KQIcons.clear, color: '#d41f15' }],
  rightItems: [{ icon: KQIcons.right }],
};
const text = '您有 3 笔外卖订单超时未接单，请尽快处理';

export default {
  title: 'Notice bar',
  states: {
    short: () => <KQNoticeBar text={text} {...items} />,
    'longer than the bar': () => <KQNoticeBar text={text.repeat(8)} {...items} />,
    'text alone': () => <KQNoticeBar text={text} />,
    scrolling: () => <KQNoticeBar text={text} {...items} scrolling />,
    'scrolling, long': () => <KQNoticeBar text={text.repeat(8)} {...items} scrolling />,
  },
} satisfies GalleryEntry;
