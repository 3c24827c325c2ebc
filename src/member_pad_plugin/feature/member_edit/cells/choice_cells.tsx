/*
 * Rows whose value is tapped or uploaded instead of typed. Radio and checkbox rows share Choices
 * and differ only in the mark, because the item itself knows which options are chosen. No cell
 * keeps a value of its own: a change is dispatched and shows once a new item comes in.
 */
import { ImageUploadView } from '@/common_plugin/widget/ui_kits/image_upload_view/image_upload_view';
import { KQCheckBoxV3, KQRadio } from '@/qelkitplugins_ui';
import { MemberEditItemAction } from '../member_edit_item_action';
import type { CellProps } from './cell';
import style from './cells.module.css';

interface Props extends CellProps {
  Mark: typeof KQRadio;
}

const Choices = ({ item, dispatch, Mark }: Props) => (
  <fieldset className={style.choices} aria-label={item.title}>
    {item.options.map((option) => (
      <Mark
        key={String(option.id)}
        label={option.value ?? ''}
        value={item.isChosen(option)}
        onChanged={() => dispatch(MemberEditItemAction.selectedBoxOption(option))}
      />
    ))}
  </fieldset>
);

export const SingleChoiceCell = (cell: CellProps) => <Choices {...cell} Mark={KQRadio} />;
export const MultipleChoiceCell = (cell: CellProps) => <Choices {...cell} Mark={KQCheckBoxV3} />;

/**
 * Only the first URL is read, as one picture is the maximum; an empty list dispatches nothing and
 * leaves the content as it was.
 */
export const PictureCell = ({ item, dispatch }: CellProps) => (
  <div className={style.picture}>
    <ImageUploadView
      urls={[item.content]}
      maxNum={1}
      onChanged={([url]) => url && dispatch(MemberEditItemAction.uploadPicture(url))}
    />
  </div>
);
