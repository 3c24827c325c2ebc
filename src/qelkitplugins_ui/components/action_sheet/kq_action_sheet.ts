import { invoke } from '@/toolkit/host_link';
import { uiChannel } from '../../qelkitplugins_ui';

/** A choice among a few titles, which the host draws. */
export const KQActionSheet = {
  /** The promise ends once what the choice has started is done. */
  async showActionSheet(
    title: string,
    items: readonly string[],
    onSelected: (index: number) => unknown,
    onCancelled?: () => unknown,
  ) {
    const index = await invoke(uiChannel, 'showActionSheetView', {
      title,
      items: items.map((item) => ({ title: item })),
    });
    await (index >= 0 ? onSelected(index) : onCancelled?.());
  },
};
