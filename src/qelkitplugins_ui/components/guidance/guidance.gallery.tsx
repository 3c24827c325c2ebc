/*
 * Starts a guidance over six boxes fixed near the top and bottom of the screen, to show how the
 * arrow and panel are placed for each.
 */
import { type CSSProperties, useRef } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQButton } from '../button/kq_button';
import { KQGuidance } from './kq_guidance';

/**
 * With `left: '50%'` a box begins at the middle instead of being centred on it. `positionOf` still
 * takes that as the centre, as its comparison includes the edge.
 */
const places: CSSProperties[] = [
  { top: 20, left: 40 },
  { top: 20, left: '50%' },
  { top: 20, right: 40 },
  { bottom: 20, left: 40 },
  { bottom: 20, left: '50%' },
  { bottom: 20, right: 40 },
];

function Targets() {
  const page = useRef<HTMLDivElement>(null);
  const start = () => {
    // Looked up when the button is pressed, since the ref is empty until the page is mounted.
    const targets = [...(page.current as HTMLElement).querySelectorAll('[data-target]')];
    KQGuidance.show(
      page.current,
      targets.map((target) => ({
        target,
        text: '支持同城配送批量发货\n到店自提批量核销',
        buttonTitle: '我知道了',
      })),
    );
  };
  return (
    <div ref={page}>
      <KQButton size="normal" type="fill" title="开始" onPressed={start} />
      {places.map((place, index) => (
        <div
          key={JSON.stringify(place)}
          data-target
          style={{ position: 'fixed', padding: 12, background: '#e5f2ff', ...place }}
        >
          目标 {index + 1}
        </div>
      ))}
    </div>
  );
}

export default { title: 'Guidance', states: { 'six targets': () => <Targets /> } } satisfies GalleryEntry;
