/*
 * Shows the check boxes and the radio in two ways: under one owner that keeps their value, and as
 * bare marks with a fixed `value` and no `onChanged`. A tap on a bare mark has nobody to tell, so
 * it stays as drawn.
 */
import { useState } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQRadio } from '../radio/kq_radio';
import { KQCheckBox } from './kq_check_box';
import { KQCheckBoxV3 } from './kq_check_box_v3';

/**
 * One state feeds three marks, so a change asked for by one of them is passed back to all.
 */
function Owned() {
  const [value, setValue] = useState(false);
  const mark = { value, onChanged: setValue, 'aria-label': '记住' };
  return (
    <>
      <KQCheckBox {...mark} /> <KQCheckBoxV3 {...mark} label="记住密码" />{' '}
      <KQRadio {...mark} label="按门店" />
    </>
  );
}

const both = [true, false];

export default {
  title: 'Check box and radio',
  states: {
    'all of one owner': () => <Owned />,
    'check box': () => both.map((value) => <KQCheckBox key={`${value}`} value={value} />),
    'check box, disabled': () =>
      both.map((value) => <KQCheckBox key={`${value}`} value={value} enabled={false} />),
    'check box, second generation': () =>
      both.map((value) => <KQCheckBoxV3 key={`${value}`} value={value} label={value ? '' : '仅看有货'} />),
    radio: () => both.map((value) => <KQRadio key={`${value}`} value={value} label={value ? '' : '全部'} />),
  },
} satisfies GalleryEntry;
