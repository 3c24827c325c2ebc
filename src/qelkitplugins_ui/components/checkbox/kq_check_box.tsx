import { MarkButton, type MarkProps } from './mark_button';
import { CheckMark } from './marks';

/** A round tick mark. */
export const KQCheckBox = ({ enabled = true, ...mark }: MarkProps & { enabled?: boolean }) => (
  <MarkButton role="checkbox" enabled={enabled} {...mark}>
    <CheckMark value={mark.value} enabled={enabled} />
  </MarkButton>
);
