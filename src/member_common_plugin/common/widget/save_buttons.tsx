import { useRef } from 'preact/compat';
import { KQButton } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import style from './save_buttons.module.css';

interface Props {
  onSave: () => unknown;
  /** Without it the page makes something new, and can be cancelled. */
  onDelete?: () => unknown;
  /** What a cancelled page closes with. */
  cancelResult?: unknown;
}

/** The buttons of a page that saves one thing. */
export function SaveButtons({ onSave, onDelete, cancelResult }: Props) {
  const buttons = useRef<HTMLDivElement>(null);
  const cancel = () => closePage(buttons.current, cancelResult);
  return (
    <div ref={buttons} className={style.buttons} data-deletes={onDelete ? true : undefined}>
      {onDelete ? (
        <KQButton
          title="删除"
          size="large2x"
          type="ghost"
          width={200}
          customStyle={{ borderColor: '#d41f15' }}
          onPressed={onDelete}
        />
      ) : (
        <KQButton title="取消" size="large2x" type="ghost" width={200} onPressed={cancel} />
      )}
      <KQButton title="保存" size="large2x" type="fill" width={200} onPressed={onSave} />
    </div>
  );
}
