/*
 * Reports the soft keyboard as shown or hidden through tellKeyboard, and keeps the switch in step.
 */
import { useState } from 'preact/compat';
import { tellKeyboard } from '../host/hardware';
import { Switch } from '../view/controls';
import { panelSection } from './section';

const HEIGHT = 320;

function SoftKeyboard() {
  const [shown, setShown] = useState(false);
  const change = (show: boolean) => {
    setShown(show);
    // The height goes out in device pixels: at a devicePixelRatio of 2, 320 becomes 640; hidden,
    // it is 0.
    tellKeyboard({ is_show: show, height: show ? HEIGHT * devicePixelRatio : 0 });
  };
  return <Switch title={`弹出（高 ${HEIGHT}）`} on={shown} onChange={change} />;
}

export default panelSection({ title: '软键盘', order: 40, View: SoftKeyboard });
