/*
 * Draws the field in which a group's name is typed, with a button that empties it. The text lives
 * in the controller of the GroupName passed in, which is where commitEdit reads it, and submitting
 * only dispatches that action. Each edit goes through atMost, which keeps the text within the
 * limit.
 */
import { useRef } from 'preact/compat';
import { CupertinoTextField, KQIcon, KQIcons, KQToast, keepFocus, usePress } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { caretAt, type TextInputFormatter, useText } from '@/toolkit/text';
import style from './group_edit_item.module.css';
import { GroupEditAction, type GroupName } from './group_edit_state';

/**
 * Counted as String.length does, in UTF-16 units; the toast in GroupNameField names the same
 * number.
 */
const LONGEST = 20;

/** Refuses what is too long, and says so. A rare character takes two places: half of one can be neither read nor sent. */
export const atMost = (length: number, onRefused: () => void): TextInputFormatter => ({
  formatEditUpdate(before, next) {
    if (next.text.length <= length) return next;
    onRefused();
    // A full field stays as it was, so that typing in its middle does not push out its last
    // character. A shorter one takes what fits: with a limit of 3, a pasted 水果鲜花 becomes 水果鲜.
    if (before.text.length === length) return before;
    const text = next.text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '');
    return { text, selection: caretAt(text.length) };
  },
});

export function GroupNameField({ name, dispatch }: { name: GroupName; dispatch: Dispatch }) {
  const field = useRef<HTMLDivElement>(null);
  const { controller, focusNode } = name;
  const hasText = useText(controller) !== '';
  const clear = usePress(() => controller.clear());
  const refuse = () => KQToast.show(field.current, '名称不可超出20字', 'top');
  return (
    <div ref={field} className={style.box}>
      <CupertinoTextField
        controller={controller}
        focusNode={focusNode}
        className={style.field}
        placeholder="请输入"
        aria-label="分组名称"
        inputFormatters={[atMost(LONGEST, refuse)]}
        onSubmitted={() => dispatch(GroupEditAction.commitEdit(null))}
      />
      {hasText && (
        <button type="button" className={style.clear} aria-label="清空" {...keepFocus} {...clear}>
          <KQIcon icon={KQIcons.clear} size={20} />
        </button>
      )}
    </div>
  );
}
