import { useEffect, useRef, useState } from 'preact/compat';
import { openRoute } from '../host/address';
import { type TelephoneEvent, tellTelephone } from '../host/hardware';
import { openPage } from '../host/pages';
import style from '../view/controls.module.css';
import { panelSection } from './section';

const PAGE = '//sale/vantu_call_up_page';

/** Whoever calls or is called shows on the tablet: on the page that is open for it, or on a new one. */
function tell(event: TelephoneEvent) {
  const { status, phoneNumber } = event;
  const begins = status === 2 || status === 4;
  if (begins && openRoute.value !== PAGE) void openPage(PAGE, { phoneNumber, phoneStatus: status });
  else tellTelephone(event);
}

/** A line with one call at a time; while it is connected, the host reports its length every second. */
function Telephone() {
  const [phoneNumber, setPhoneNumber] = useState('13800138000');
  const [status, setStatus] = useState<TelephoneEvent['status']>(1);
  const seconds = useRef(0);

  const change = (next: TelephoneEvent['status']) => {
    setStatus(next);
    tell({ status: next, callDuration: seconds.current, phoneNumber });
  };
  useEffect(() => {
    if (status !== 3) return;
    const timer = setInterval(() => {
      seconds.current++;
      tell({ status: 3, callDuration: seconds.current, phoneNumber });
    }, 1000);
    return () => {
      clearInterval(timer);
      seconds.current = 0;
    };
  }, [status, phoneNumber]);

  const idle = status === 1;
  return (
    <div className={style.row}>
      <input
        aria-label="电话号码"
        value={phoneNumber}
        readOnly={!idle}
        onChange={(event) => setPhoneNumber(event.currentTarget.value)}
      />
      <button type="button" onClick={() => change(idle ? 2 : 1)}>
        {idle ? '来电' : '挂断'}
      </button>
      <button type="button" disabled={status === 3} onClick={() => change(idle ? 4 : 3)}>
        {idle ? '呼出' : '接通'}
      </button>
    </div>
  );
}

export default panelSection({ title: '电话', order: 30, View: Telephone });
