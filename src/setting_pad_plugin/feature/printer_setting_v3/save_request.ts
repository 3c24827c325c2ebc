/*
 * Turns the page's settings into what goes out: the save request for the server, the change for
 * the host and the data of a test page. The functions only compute; the effects send the results.
 * Server and host get different paper widths: 76 goes to the server as 76 and to the host as 58.
 */
import {
  PrintDeviceTypeUtils,
  PrinterPaperWidth,
  PrintPurpose,
} from '@/setting_common_plugin/common/definition/printer_definitions';
import { SaveAndLinkPeripheralRequest } from '@/setting_common_plugin/common/model/printer_models';
import type { Id } from '@/toolkit/model';
import type { PrinterSettings } from './printer_setting_state';

/**
 * The one test by which all the functions here tell a label printer from a receipt printer.
 */
const isLabel = ({ purpose }: PrinterSettings) => purpose === PrintPurpose.label;

/** The host knows no others. */
const hostPaperWidth = ({ paperWidth }: PrinterSettings) =>
  paperWidth === PrinterPaperWidth.mm80 ? PrinterPaperWidth.mm80 : PrinterPaperWidth.mm58;

/** The text of a map, which is no JSON. */
function extraInfo(settings: PrinterSettings) {
  // The order in both lists must match the names on the left. A receipt printer gets three nulls,
  // so its label settings aren't sent.
  const [type, direction, gap] = isLabel(settings)
    ? [settings.labelPaperType, settings.labelDirection, settings.labelGap]
    : [null, null, null];
  // Type 4, direction 2 and gap 3 give `{paper_type: 4, print_direction: 2, gap: 3}`, with bare
  // keys.
  return `{paper_type: ${type}, print_direction: ${direction}, gap: ${gap}}`;
}

/** The printer with its rules, as the server takes it. */
export const saveRequest = (
  printId: Id,
  settings: PrinterSettings,
  equipmentNumber: string | null,
  linkRuleIds: Id[],
) =>
  new SaveAndLinkPeripheralRequest({
    communicationMode: 'MESSAGE_CENTER',
    equipmentTypeId: settings.equipmentTypeId ?? 0,
    // Printers that hang on the till have no key of their own.
    deviceKey: String(settings.equipmentTypeId ?? ''),
    name: settings.name,
    peripheralTypeId: settings.purpose,
    platform: 'ANDROID',
    equipmentNumber,
    printSize: isLabel(settings) ? null : settings.paperWidth,
    linkRuleIds,
    extraInfo: extraInfo(settings),
    peripheralId: printId,
  });

/** The same for the host, which prints. */
export const printerChange = (printId: Id, settings: PrinterSettings) => ({
  printId,
  ...(settings.name !== null && { name: settings.name }),
  equipmentTypeId: settings.equipmentTypeId ?? 0,
  printPurpose: settings.purpose,
  paperWidth: hostPaperWidth(settings),
});

/**
 * A label test carries no data besides its template, while a receipt test prints the printer's own
 * details. A missing name or unknown brand becomes empty text.
 */
export const testPage = (settings: PrinterSettings, equipmentNumber: string) => ({
  template: isLabel(settings) ? 'test-tag' : 'test-receipt',
  equipmentNumber,
  printData: isLabel(settings)
    ? ''
    : {
        printerName: settings.name ?? '',
        connectType: 'usb 连接',
        printerBrand: PrintDeviceTypeUtils.getDeviceTypeById(settings.equipmentTypeId)?.brandName ?? '',
        printSize: hostPaperWidth(settings),
        equipmentNumber,
      },
});
