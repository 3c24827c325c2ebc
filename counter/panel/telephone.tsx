import { useEffect, useRef, useState } from 'preact/compat';
import { type TelephoneEvent, tellTelephone } from '../host/hardware';
import { Note } from '../view/controls';
import style from '../view/controls.module.css';
import { panelSection } from './section';

/** A line with one call at a time; while it is connected, the host reports its length every second. */
function Telephone() {
  const [phoneNumber, setPhoneNumber] = useState('13800138000');
  const [status, setStatus] = useState<TelephoneEvent['status']>(1);
  const [unheard, setUnheard] = useState(false);
  const seconds = useRef(0);

  const tell = (next: TelephoneEvent['status']) => {
    setStatus(next);
    setUnheard(!tellTelephone({ status: next, callDuration: seconds.current, phoneNumber }));
  };
  useEffect(() => {
    if (status !== 3) return;
    const timer = setInterval(() => {
      seconds.current++;
      tellTelephone({ status: 3, callDuration: seconds.current, phoneNumber });
    }, 1000);
    return () => {
      clearInterval(timer);
      seconds.current = 0;
    };
  }, [status, phoneNumber]);

  const idle = status === 1;
  return (
    <>
      <div className={style.row}>
        <input
          aria-label="电话号码"
          value={phoneNumber}
          readOnly={!idle}
          onChange={(event) => setPhoneNumber(event.currentTarget.value)}
        />
        <button type="button" onClick={() => tell(idle ? 2 : 1)}>
          {idle ? '来电' : '挂断'}
        </button>
        <button type="button" disabled={status === 3} onClick={() => tell(idle ? 4 : 3)}>
          {idle ? '呼出' : '接通'}
        </button>
      </div>
      {unheard && <Note>应用没有收到</Note>}
    </>
  );
}

export default panelSection({ title: '电话', order: 30, View: Telephone });
