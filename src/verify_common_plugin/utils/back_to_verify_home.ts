import type { Code } from '@/common_plugin/service/channel/on_scan_listener';
import { RetailScannerChannel } from '@/common_plugin/service/channel/retail_scanner_channel';
import { RetailVirtualInputChannel } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { QelNavigator } from '@/qel_route_plugin';
import { listen } from '@/toolkit/listen';
import { type Anchor, closePage } from '@/toolkit/page_container';
import { untilSeen } from '@/toolkit/until_seen';

export const VERIFY_HOME = '//verify/verify_home';

/** Closes all pages of a verification above the one where codes are scanned; without that one, only this page. */
export function backToVerifyHome(anchor: Anchor) {
  QelNavigator.popUntil(VERIFY_HOME);
  closePage(anchor);
}

/** The same for the next customer's code, which the home then takes up. Refuses aloud the one that `shown` is about. */
export function makeWayFor(next: Code, shown: string | null) {
  // The gun may still point at it.
  const isNext = shown && next && next !== shown;
  if (!isNext || !QelNavigator.popUntil(VERIFY_HOME)) return RetailScannerChannel.playVoiceError();
  passOverTaps();
  return RetailVirtualInputChannel.passOn(next);
}

/** A finger on its way to "完成" would use the next customer's coupon, or put one into the cart. */
function passOverTaps() {
  const stop = listen(document, { click: (event) => event.stopPropagation() }, { capture: true });
  setTimeout(stop, untilSeen);
}
