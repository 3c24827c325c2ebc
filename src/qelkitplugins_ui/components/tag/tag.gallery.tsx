/*
 * Shows the tags and the badge side by side in the gallery. `Tags` draws the same five filled tags
 * for either size: plain, selected, with a long text, with its own colours, and with its own
 * border. The outlined tags and the badges have states of their own.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQBadge } from '../badge/kq_badge';
import { KQTag } from './kq_tag';
import { KQTagV3 } from './kq_tag_v3';

const row = { display: 'flex', gap: 12, alignItems: 'center', padding: 12, background: '#fff' };
/**
 * A stand for a badge to sit on. It is used on a span, which takes a width and height only as a
 * block.
 */
const box = { display: 'block', width: 40, height: 40, background: '#e5f2ff' };

const Tags = ({ type }: { type: 'small' | 'large' }) => (
  <div style={row}>
    <KQTag type={type} text="堂食" />
    <KQTag type={type} text="堂食" selected />
    <KQTag type={type} text="名字很长的一个标签" />
    <KQTag type={type} text="红" backgroundColor="#ffe7e6" textStyle={{ color: '#d41f15', fontSize: 12 }} />
    <KQTag type={type} text="框" border="1px solid #d41f15" selected />
  </div>
);

export default {
  title: 'Tags and badge',
  states: {
    small: () => <Tags type="small" />,
    large: () => <Tags type="large" />,
    outlined: () => (
      <div style={row}>
        <KQTagV3 text="规格" borderType="primary" />
        <KQTagV3 text="规格" borderType="minor" />
      </div>
    ),
    // The later `gap` wins over the 12 px from `row`. The text 0 leaves the bare box, as a count
    // of zero shows no badge.
    badges: () => (
      <div style={{ ...row, gap: 32 }}>
        {['0', '8', '99', '999+'].map((text) => (
          <KQBadge key={text} text={text}>
            <span style={box} />
          </KQBadge>
        ))}
      </div>
    ),
  },
} satisfies GalleryEntry;
