/*
 * Plays the support engineer's side of remote help: connecting, disconnecting and switching the
 * permissions. The state lives in the kept remote, read through useKept; the buttons and switches
 * change it through the host's functions.
 */
import { useState } from 'preact/compat';
import { useKept } from '../host/kept';
import {
  connectEngineer,
  disconnectAll,
  type RemotePermission,
  remote,
  setPermission,
} from '../host/remote_engine';
import { Note, Switch } from '../view/controls';
import style from '../view/controls.module.css';
import { panelSection } from './section';

/**
 * The names are the keys of the granted permissions and go to setPermission; the titles are just
 * shown.
 */
const permissions: ReadonlyArray<readonly [name: RemotePermission, title: string]> = [
  ['media', '屏幕录制'],
  ['input', '辅助功能'],
  ['overlay', '悬浮窗'],
];

/** The engineer of the support staff, and what Android allows him. */
function Remote() {
  const { clients, permissions: granted } = useKept(remote);
  // Holds how the last attempt went: the note appears when connectEngineer gives nothing true, and
  // goes with the next attempt that works.
  const [isOff, setIsOff] = useState(false);
  // A client that is there but not authorized does not count as connected.
  const isIn = clients.some(({ authorized }) => authorized);
  return (
    <>
      <div className={style.row}>
        <span>{isIn ? '工程师已连接' : '工程师未连接'}</span>
        <button type="button" onClick={() => setIsOff(!connectEngineer())}>
          连接
        </button>
        <button type="button" onClick={disconnectAll}>
          断开
        </button>
      </div>
      {isOff && <Note>平板还没有开启远程协助</Note>}
      {permissions.map(([name, title]) => (
        <Switch key={name} title={title} on={granted[name]} onChange={(isOn) => setPermission(name, isOn)} />
      ))}
    </>
  );
}

export default panelSection({ title: '远程协助', order: 35, open: false, View: Remote });
