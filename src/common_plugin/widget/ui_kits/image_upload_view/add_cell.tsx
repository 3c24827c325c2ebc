/*
 * Draws the button that adds pictures, in one of three states that its owner passes in. The state
 * chooses the spoken name and whether a spinner or the plus icon shows.
 */
import { KQIcon, KQIcons, KQIndicator, usePress } from '@/qelkitplugins_ui';
import style from './image_upload_view.module.css';

export type AddState = 'ready' | 'uploading' | 'failed';

/**
 * The button is never disabled: a tap while uploading still reaches `onTap`, and the owner decides
 * what it means.
 */
const names = { ready: '添加图片', uploading: '正在上传图片', failed: '上传失败，重试' };

/** The last cell of the grid, which stays behind the pictures. */
export const AddCell = ({ state, onTap }: { state: AddState; onTap(): void }) => (
  <li className={style.slot}>
    <button
      type="button"
      className={style.add}
      data-state={state}
      aria-label={names[state]}
      aria-busy={state === 'uploading' || undefined}
      {...usePress(onTap)}
    >
      {state === 'uploading' ? (
        <KQIndicator type="light" size="small" color="#1989fa" />
      ) : (
        <KQIcon icon={KQIcons.add} size={24} />
      )}
      {state === 'failed' && <span>上传失败</span>}
    </button>
  </li>
);
