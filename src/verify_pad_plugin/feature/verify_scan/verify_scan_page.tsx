/*
 * Shows the camera scanner with a hint for the clerk, and places a link to the verification
 * history inside it. The scanning itself is left to CustomScanWidget.
 */
import { CustomScanWidget } from '@/common_plugin/widget/custom_scan_widget/custom_scan_widget';
import { QelNavigator } from '@/qel_route_plugin';
import { usePress } from '@/qelkitplugins_ui';
import style from './verify_scan_page.module.css';

/** Reads one code with the camera, and closes with it. */
export const VerifyScanPage = () => (
  <CustomScanWidget scanHint="扫一扫客户核销验证码">
    <HistoryLink />
  </CustomScanWidget>
);

const HistoryLink = () => (
  <button
    type="button"
    className={style.history}
    {...usePress(() => QelNavigator.push('//verify/verify_history', {}, true))}
  >
    查看核销记录
  </button>
);
