import { MarkButton, type MarkProps } from '../checkbox/mark_button';
import { RadioMark } from '../checkbox/marks';

/** A round choice mark. Tapped while selected it asks for false: its owner decides whether one must stay chosen. */
export const KQRadio = (mark: MarkProps) => (
  <MarkButton role="radio" {...mark}>
    <RadioMark value={mark.value} />
  </MarkButton>
);
