/*
 * Lets the clerk choose how many codes of a coupon to give back and reports what came of it.
 * `result` switches between two faces: while it is null there is the stepper with cancel and
 * confirm, afterwards the outcome with two buttons that both close the dialog. A success closes it
 * at once, so an outcome is seen only when `revertStatus` isn't true.
 */
import { useState } from 'preact/compat';
import { KQButton } from '@/qelkitplugins_ui';
import { CountStepper } from '../../widget/count_stepper';
import type { RevertThirdCouponResult } from '../scan_verify/model/third_party_verify_detail_model';
import style from './revoke_dialog.module.css';

interface Props {
  couponName: string;
  /** How many codes can be given back. */
  maxCount: number;
  unit: string;
  onConfirm: (count: number) => Promise<RevertThirdCouponResult>;
  close: () => void;
}

/** Asks how many codes to give back, and stays to tell when that has not worked for all. */
export function RevokeDialog({ couponName, maxCount, unit, onConfirm, close }: Props) {
  const [count, setCount] = useState(maxCount);
  const [result, setResult] = useState<RevertThirdCouponResult | null>(null);
  const confirm = async () => {
    // Nothing is caught here, so `onConfirm` should resolve with a failed result instead of
    // rejecting, as `revertThirdCoupon` does.
    const answer = await onConfirm(count);
    if (answer.revertStatus) close();
    else setResult(answer);
  };
  return (
    <section className={style.dialog}>
      <h2>撤销核销</h2>
      <div className={style.content}>
        <p>卡券名称：{couponName}</p>
        {result ? (
          <Outcome result={result} unit={unit} />
        ) : (
          <div className={style.count}>
            已核销{maxCount}
            {unit}，本次撤销
            <CountStepper value={count} max={maxCount} onChange={setCount} />
            {unit}
          </div>
        )}
      </div>
      <footer className={style.buttons}>
        <KQButton title={result ? '我知道了' : '取消'} size="normal" type="minor" onPressed={() => close()} />
        <KQButton
          title={result ? '返回重试' : '确认'}
          size="normal"
          type="fill"
          onPressed={result ? () => close() : confirm}
        />
      </footer>
    </section>
  );
}

function Outcome({ result, unit }: { result: RevertThirdCouponResult; unit: string }) {
  const { rollbackSuccessCount: done, rollbackFailCount: failed, message } = result;
  // Without a failure count the attempt is told as failed as a whole. Any count, even 0, gives the
  // split: 2 done and 1 failed reads "撤销成功2张，失败1张".
  if (failed === null) return <p className={style.failed}>{message || '撤销失败，请稍后重试'}</p>;
  return (
    <p>
      撤销成功{done ?? 0}
      {unit}，
      <span className={style.failed}>
        失败{failed}
        {unit}
      </span>
    </p>
  );
}
