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
  onSubmitted: () => void;
  tapScan?: () => void;
}

/** The line above the keys: a field without soft keyboard, which a hardware keyboard can type into as well. */
export function KeyboardInputLine({ controller, hintText, onSubmitted, tapScan }: Props) {
  const [focusNode] = useState(() => new FocusNode());
  const [hasCamera, setHasCamera] = useState(false);
  const hasText = useText(controller) !== '';
  useLayoutEffect(() => {
    focusNode.requestFocus();
    void hasBackCamera().then(setHasCamera);
  }, [focusNode]);
  const pressIcon = usePress(hasText ? () => controller.clear() : tapScan);
  const submit = () => {
    onSubmitted();
    focusNode.requestFocus();
  };
  return (
    <div className={style.line}>
      <CupertinoTextField
        controller={controller}
        focusNode={focusNode}
        className={style.field}
        placeholder={hintText}
        keyboardType="none"
        onSubmitted={submit}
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
