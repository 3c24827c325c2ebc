/*
 * Draws the field above the keys and one icon button with two roles. The text lives in the owner's
 * controller; useText redraws the line when it changes, and whether there is any text decides if
 * the button clears or scans.
 */
import { useLayoutEffect, useState } from 'preact/compat';
import { FocusNode, type TextEditingController, useText } from '@/toolkit/text';
import { keepFocus } from '../../common/keep_focus';
import { usePress } from '../../common/use_press';
import { hasBackCamera } from '../../qelkitplugins_ui';
import { KQIcon } from '../icon/kq_icon';
import { KQIcons } from '../icon/kq_icons';
import { CupertinoTextField } from '../text_field/cupertino_text_field';
import style from './keyboard_input_line.module.css';

interface Props {
  controller: TextEditingController;
  hintText: string;
  tapScan?: () => void;
}

/** The line above the keys: a field without soft keyboard. What a hardware keyboard types comes through the panel. */
export function KeyboardInputLine({ controller, hintText, tapScan }: Props) {
  const [focusNode] = useState(() => new FocusNode());
  const [hasCamera, setHasCamera] = useState(false);
  const hasText = useText(controller) !== '';
  // Runs once after mounting, as the focus node never changes. The camera's answer comes later, so
  // an empty line has no button until then, and none at all without a camera.
  useLayoutEffect(() => {
    focusNode.requestFocus();
    void hasBackCamera().then(setHasCamera);
  }, [focusNode]);
  // Clearing goes through the controller, so the owner sees the empty text too, and the button
  // turns back to scanning.
  const pressIcon = usePress(hasText ? () => controller.clear() : tapScan);
  return (
    <div className={style.line} style={{ '--hint': hintText.length }}>
      <CupertinoTextField
        controller={controller}
        focusNode={focusNode}
        className={style.field}
        placeholder={hintText}
        keyboardType="none"
      />
      {(hasText || hasCamera) && (
        <button
          type="button"
          className={style.icon}
          aria-label={hasText ? '清空' : '扫码'}
          {...keepFocus}
          {...pressIcon}
        >
          <KQIcon icon={hasText ? KQIcons.clear : KQIcons.scan} />
        </button>
      )}
    </div>
  );
}
