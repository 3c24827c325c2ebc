export { seeThrough } from './platform/see_through';
export {
  type ScanController,
  ScannerView,
  type ScannerViewProps,
  type ScanResultSource,
} from './scanner_view';
