import { type ModalOptions, showModal } from '@/qelkitplugins_ui';
import type { Anchor, LayerView } from '@/toolkit/page_container';

export const KQModalRoute = {
  /**
   * A white panel at the right edge, that fraction of the screen wide. Resolves with what its content closes it
   * with; null when the area beside it was tapped.
   *
   *     const lines = await KQModalRoute.push<Line[]>(ctx.anchor, 0.6, () => <SkuSelectPage spu={spu} />);
   */
  push: <Result>(
    anchor: Anchor,
    widthFactor: number,
    view: LayerView<Result>,
    options: Pick<ModalOptions, 'dismissible' | 'label'> = {},
  ) =>
    showModal(
      anchor,
      {
        alignment: 'centerRight',
        from: 'right',
        duration: 160,
        barrierColor: 'rgba(0, 0, 0, 0.4)',
        box: { width: `${widthFactor * 100}%`, height: '100%', background: 'var(--kq-white)' },
        ...options,
      },
      view,
    ),
};
