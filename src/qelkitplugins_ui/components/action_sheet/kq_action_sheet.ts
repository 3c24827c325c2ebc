import { invoke } from '@/toolkit/host_link';
import { uiChannel } from '../../qelkitplugins_ui';

/** A choice among a few titles, which the host draws. */
export const KQActionSheet = {
  /** The promise ends once the choice has been handed on. */
  async showActionSheet(
    title: string,
    items: readonly string[],
    onSelected: (index: number) => void,
    onCancelled?: () => void,
  ) {
    const index = await invoke(uiChannel, 'showActionSheetView', {
      title,
      items: items.map((item) => ({ title: item })),
    });
    if (index >= 0) onSelected(index);
    else onCancelled?.();
  },
};
