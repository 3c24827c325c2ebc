/*
 * Joins a picture and its delete button into one sortable item. The picture is the handle, so it
 * opens with a tap and lifts with a long press, while the delete button is passed as a child,
 * outside the element that listens for lifting.
 */
import { KqImage } from '@/common_plugin/utils/kq_image';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import { DraggableItem } from '../draggable/draggable_item';
import style from './image_upload_view.module.css';

interface Props {
  /**
   * The key by which the container knows this item. It must be unique even when two pictures share
   * a `url`.
   */
  id: string;
  url: string;
  /** "图片 2" */
  name: string;
  onTap(): void;
  onDelete(): void;
}

/** One picture of the grid, with the button that deletes it. */
export function ImageItemView({ id, url, name, onTap, onDelete }: Props) {
  // Both presses are prepared here because `handle` runs while `DraggableItem` renders, not this
  // component.
  const open = usePress(onTap);
  const remove = usePress(onDelete);
  return (
    <DraggableItem
      id={id}
      className={style.slot}
      handle={(lift) => (
        <button type="button" className={style.picture} aria-label={name} {...lift} {...open}>
          <KqImage url={url} width={74} height={74} error={<span className={style.lost}>无法显示</span>} />
        </button>
      )}
    >
      <button type="button" data-once className={style.delete} aria-label={`删除${name}`} {...remove}>
        <KQIcon icon={KQIcons.close} size={12} />
      </button>
    </DraggableItem>
  );
}
