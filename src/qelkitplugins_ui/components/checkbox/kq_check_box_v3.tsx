import { KQPicture } from '../icon/kq_picture';
import { MarkButton, type MarkProps } from './mark_button';

/** A larger tick mark, with a text if need be. */
export const KQCheckBoxV3 = (mark: MarkProps) => (
  <MarkButton role="checkbox" {...mark}>
    <KQPicture name={mark.value ? 'checkbox_selected_normal_v3' : 'checkbox_unselected_normal_v3'} />
  </MarkButton>
);
