import type { Anchor, LayerView } from '@/toolkit/page_container';
import { usePress } from '../../common/use_press';
import { KQIcon } from '../icon/kq_icon';
import { KQIcons } from '../icon/kq_icons';
import { showModal } from '../modal/show_modal';
import style from './modal_sheet.module.css';

export const ModalSheet = {
  /**
   * A white sheet along the lower edge of the screen, with a title and a mark that closes it:
   *
   *     const service = await ModalSheet.show<Service>(ctx.anchor, '请选择核销服务', (sheet) => (
   *       <Services onChoose={sheet.close} />
   *     ));
   */
  show: <Result,>(anchor: Anchor, title: string, content: LayerView<Result>) =>
    showModal<Result>(
      anchor,
      {
        alignment: 'bottomCenter',
        from: 'bottom',
        duration: 335,
        barrierColor: 'rgba(0, 0, 0, 0.6)',
        label: title,
        box: { width: '100%' },
      },
      (sheet) => (
        <div className={style.sheet}>
          <TitleWidget title={title} onClose={() => sheet.close()} />
          <div className={style.content}>{content(sheet)}</div>
        </div>
      ),
    ),
};

function TitleWidget({ title, onClose }: { title: string; onClose: () => void }) {
  return (
    <header className={style.title}>
      <h2>{title}</h2>
      <button type="button" className={style.close} aria-label="关闭" {...usePress(onClose)}>
        <KQIcon icon={KQIcons.close} />
      </button>
    </header>
  );
}
