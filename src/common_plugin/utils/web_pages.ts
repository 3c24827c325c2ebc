/** Where the web pages stand that the host opens for us, set for the build. */
const webHost = import.meta.env.VITE_WEB_HOST ?? 'h5.korvex.example';
const helpHost = import.meta.env.VITE_HELP_HOST ?? 'help.korvex.example';
const hardwareHost = import.meta.env.VITE_HARDWARE_HOST ?? 'hardware.korvex.example';

const rulesPage = (alias: string) => `https://${webHost}/intro/rule/detail?pageType=rules&alias=${alias}`;

/** All web pages that ours open, by `RetailPrinterSettingChannel.openWebPage` or a page of the host. */
export const webPages = {
  privacyStatement: rulesPage('78cfojz0'),
  userAgreement: rulesPage('4f234e2f'),
  remoteServiceAgreement: rulesPage('06dlrbk8'),
  orderDetail: (orderNo: string) =>
    `https://${webHost}/noravel/m/appointment/service/detail/${encodeURIComponent(orderNo)}`,

  unbindPrinterHelp: `https://${helpHost}/printer/unbind`,
  machineNumberHelp: `https://${helpHost}/printer/machine_number`,

  /** How a printer is connected. */
  printerCourse: (course: string) => `https://${helpHost}/printer/course/${course}`,

  hardwareShop: `https://${hardwareHost}/`,
  hardwareProduct: (product: string) => `https://${hardwareHost}/product/${product}`,
};
