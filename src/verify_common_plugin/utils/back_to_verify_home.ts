import { QelNavigator } from '@/qel_route_plugin';
import { type Anchor, closePage } from '@/toolkit/page_container';

/** Closes all pages of a verification above the one where codes are scanned; without that one, only this page. */
export function backToVerifyHome(anchor: Anchor) {
  QelNavigator.popUntil('//verify/verify_home');
  closePage(anchor);
}
