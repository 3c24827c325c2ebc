/*
 * Scans a customer's voucher: the kept vouchers are the samples, and the chosen code goes through
 * scanCode, as one from the scan gun does.
 */
import { reachesPage, scanCode } from '../host/hardware';
import { useKept } from '../host/kept';
import { vouchers } from '../shop/verify/vouchers';
import { Sender } from '../view/controls';
import { panelSection } from './section';

/** The codes on customers' phones, with what is left on each. */
function Vouchers() {
  // Nothing is filtered, so a used-up voucher stays, shown with ×0.
  const samples = useKept(vouchers.kept).map(({ code, title, left }) => [code, `${title} ×${left}`] as const);
  return (
    <Sender
      label="券码"
      button="扫码"
      initial={samples[0]?.[0]}
      samples={samples}
      send={(code) => reachesPage(() => scanCode(code))}
    />
  );
}

export default panelSection({ title: '顾客的券码', order: 12, open: false, View: Vouchers });
