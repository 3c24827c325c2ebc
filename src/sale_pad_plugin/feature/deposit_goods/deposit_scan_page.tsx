import { CustomScanWidget } from '@/common_plugin/widget/custom_scan_widget/custom_scan_widget';

/** Reads one code with the camera, and closes with it. */
export const DepositScanPage = () => <CustomScanWidget scanHint="扫一扫客户商品条码" />;
