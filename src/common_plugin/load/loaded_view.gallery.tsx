/*
 * Draws LoadedView in its four states for the gallery, each from a fresh Loaded overlaid with a
 * few fields; dispatch does nothing, so a retry changes nothing.
 */
import { ServiceError } from '@/qel_net_plugin';
import type { GalleryEntry } from '../../../gallery/gallery_entry';
import { Loaded, LoadedView } from './index';

const show = (changes: Partial<Loaded<string, string[]>>) => (
  <div style={{ width: 440, height: 280, background: 'var(--kq-white)' }}>
    <LoadedView
      of={Object.assign(
        new Loaded<string, string[]>(() => ({ type: { name: '' }, payload: null }), false, ''),
        changes,
      )}
      dispatch={() => {}}
    >
      {(names) => <p>{names.join('、')}</p>}
    </LoadedView>
  </div>
);

export default {
  title: 'Loaded view',
  states: {
    'on its way': () => show({ isLoading: true }),
    // No value is given here: the message shows only while the value is null.
    failed: () => show({ error: new ServiceError({ message: '网络连接失败，请检查网络后重试' }) }),
    'nothing there': () => show({ value: [] }),
    loaded: () => show({ value: ['可乐', '雪碧'] }),
  },
} satisfies GalleryEntry;
