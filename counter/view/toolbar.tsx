/*
 * Offers the tablet's buttons and the shop reset, which go through counterCalls or reload the
 * frame, and shows the till's message between them.
 */
import { useState } from 'preact/compat';
import { counterCalls } from '../counter_calls';
import { reloadApp } from '../host/app_frame';
import { lifecycle } from '../host/hardware';
import { useShown } from '../host/shown';
import { TillMessage } from './till_message';
import style from './toolbar.module.css';

/** What the tablet's own buttons do, what the till has got from the app, and starting over. */
export function Toolbar() {
  const [resetting, setResetting] = useState(false);
  const reset = async () => {
    // Disables the button until the reset is done, so a second click cannot start another one
    // meanwhile.
    setResetting(true);
    await counterCalls.reset();
    setResetting(false);
  };
  // Taken from the host's state, not kept here, so the label stays right when something else
  // changes it. Any state but inactive counts as being in front.
  const away = useShown(lifecycle) === 'inactive';
  return (
    <div className={style.toolbar} role="toolbar" aria-label="平板按键">
      <button type="button" onClick={() => void counterCalls.back()}>
        ‹ 返回键
      </button>
      <button
        type="button"
        aria-pressed={away}
        onClick={() => void counterCalls.lifecycle(away ? 'resumed' : 'inactive')}
      >
        {away ? '回到前台' : '切到后台'}
      </button>
      <button type="button" onClick={reloadApp}>
        重新加载
      </button>
      <TillMessage />
      <button
        type="button"
        disabled={resetting}
        title="关闭所有页面，店铺回到第一天"
        onClick={() => void reset()}
      >
        {resetting ? '正在重置…' : '重置演示店铺'}
      </button>
    </div>
  );
}
