/*
 * Shows the switch in the gallery. One has an owner that stores the wanted value and hands it
 * back, so it can be turned over; the others have fixed values and stay as drawn.
 */
import { useState } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQSwitch } from './kq_switch';

function Owned() {
  const [value, setValue] = useState(false);
  return <KQSwitch value={value} onChanged={setValue} aria-label="Owned" />;
}

export default {
  title: 'Switch',
  states: {
    'turns over': () => <Owned />,
    'on, off': () => (
      <>
        <KQSwitch value aria-label="On" /> <KQSwitch value={false} aria-label="Off" />
      </>
    ),
    disabled: () => (
      <>
        <KQSwitch value enabled={false} aria-label="On" />{' '}
        <KQSwitch value={false} enabled={false} aria-label="Off" />
      </>
    ),
  },
} satisfies GalleryEntry;
