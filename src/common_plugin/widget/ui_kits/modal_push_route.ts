import { type ModalAlignment, showModal } from '@/qelkitplugins_ui';
import type { Anchor, LayerView } from '@/toolkit/page_container';

interface Options {
  alignment?: ModalAlignment;
  barrierColor?: string;
  /** Default: the size of the element that asks. */
  size?: { width: number | string; height: number | string };
}

/** Slides a panel of that size in from the right. It draws its own surface. */
export const showModalPush = <Result>(
  anchor: Anchor,
  view: LayerView<Result>,
  { alignment, barrierColor = 'rgba(0, 0, 0, 0.004)', size = anchor?.getBoundingClientRect() }: Options = {},
) =>
  showModal(
    anchor,
    {
      alignment,
      from: 'right',
      duration: 300,
      barrierColor,
      box: { width: size?.width, height: size?.height },
    },
    view,
  );
