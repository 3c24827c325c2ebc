import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { KQButton } from '@/qelkitplugins_ui';
import style from './confirm_bar.module.css';

interface Props {
  /** In fen. */
  total: number;
  /** What has to be paid now, in fen, where the total doesn't begin with it. */
  now?: number | null;
  onSubmit: (button: unknown) => unknown;
}

/** What is then to be paid, and the button that makes it so. */
export const ConfirmBar = ({ total, now = null, onSubmit }: Props) => (
  <>
    <output className={style.total}>
      待付款金额：<strong>¥ {AmountUtils.toYuanByFen(total)}</strong>
      {now !== null && <p>当前待付款 ¥ {AmountUtils.toYuanByFen(now)}</p>}
    </output>
    <KQButton title="确认改价" size="large2x" type="fill" width={180} onPressed={onSubmit} />
  </>
);
