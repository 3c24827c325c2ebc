import type { Anchor, LayerView } from '@/toolkit/page_container';
import { type ModalOptions, showModal } from './show_modal';

interface PopupOptions extends Pick<ModalOptions, 'dismissible'> {
  /** Names it where it has no heading. */
  label?: string;
  width?: number;
  /** `auto`: as high as the content; what scrolls in it gives way on a low screen. */
  height?: number | 'auto';
}

const fitted = { display: 'flex', flexDirection: 'column', maxHeight: 'calc(100% - 96px)' } as const;

/**
 * A white box in the middle of the screen that rises from below; a tap beside it closes it with null, unless it is
 * filled in: `{ dismissible: 'back' }`.
 */
export const showModalPopup = <Result>(
  anchor: Anchor,
  view: LayerView<Result>,
  { dismissible, label, width = 768, height = 560 }: PopupOptions = {},
) =>
  showModal(
    anchor,
    {
      from: 'bottom',
      duration: 250,
      barrierColor: 'rgba(0, 0, 0, 0.2)',
      dismissible,
      label,
      box: {
        ...(height === 'auto' && fitted),
        width,
        height,
        borderRadius: 4,
        overflow: 'hidden',
        background: 'var(--kq-white)',
      },
    },
    view,
  );

/** A dialog that draws its own box and grows out of the middle of the screen. */
export const showGeneralDialog = <Result>(
  anchor: Anchor,
  view: LayerView<Result>,
  options: { dismissible?: boolean | 'back'; label?: string } = {},
) =>
  showModal(
    anchor,
    { from: 'middle', duration: 200, barrierColor: 'rgba(0, 0, 0, 0.5)', dismissible: 'back', ...options },
    view,
  );
