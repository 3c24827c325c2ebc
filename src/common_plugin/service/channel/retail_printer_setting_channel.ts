/*
 * Passes the requests of the printer pages to the host and reads each reply by the rule that the
 * channel declares for the method. Failures are treated in different ways. Test printing and
 * saving the print rules log them and answer false, the choice dialog logs them and ends without a
 * choice, and the question about the print process answers false without a log line. The remaining
 * methods reject, and their callers must handle it.
 */
import { hostChannel, invoke, keepSecret, readJson, takes } from '@/toolkit/host_link';
import { any, bool, type Id, isObject, record } from '@/toolkit/model';
import { SelectOption } from '../../model/select_option';
import { jsonText } from './json_text';
import { RetailLogChannel } from './retail_log_channel';

type Arguments = Record<string, unknown>;
/**
 * Two shapes for one host method: salvePrinterSize sends the width with the equipment number,
 * changePrinterSize the host's own size text with the device id.
 */
type PrinterSize = { paperWidth: number; equipmentNumber: string } | { selectItem: string; deviceId: Id };

const object = record(any);
/**
 * Replies come in two forms: some methods answer with an object as it is, those under jsonText
 * with a text that holds the object as JSON. A method given the wrong form fails on reading.
 */
const channel = hostChannel('retail_printer_setting_channel', {
  test_Print: takes<Arguments>().gives(bool.or(false)),
  save_print_type_and_rule_change: takes<Arguments>().gives(bool.or(false)),
  showSelectDialog: takes<{ title: string; options: unknown[]; initialIndex: number }>().gives(any),
  print_new_process: takes().gives(bool.or(false)),
  update_shop_config_keys: takes<{ hang_order_receipt_auto_print: string }>().gives(any),
  setting_printer_size: takes<PrinterSize>().gives(bool),
  change_local_print_status: takes<{ deviceId: string; status: 0 | 1 }>().gives(jsonText(object.required)),
  save_local_printer: takes<{ name: string; equipment_number: string; equipment_type?: number }>().gives(any),
  cancel_printer_task: takes<{ deviceId: string }>().gives(jsonText(object.required)),
  change_printer_connect_status: takes<{ deviceId: string }>().gives(jsonText(object)),
  jump_network_connect_page: takes<Arguments>().gives(any),
  is_back_camera: takes().gives(bool),
  connect_wifi_device_v2: takes<{ code: string; key: string; name: string; type: '' }>().gives(object),
  open_setting_course_url: takes<{ urlString: string }>().gives(any),
  open_web_page: takes<{ urlString: string; title: string }>().gives(any),
});
/** With these, anyone can print on a printer. */
keepSecret(channel.name, 'code', 'key', 'printKey', 'printerKey');

/** Makes of a failure a no, and a line in the host's log. */
const failed = (operation: string) => (error: unknown) => {
  // The log line is not awaited, so the false comes back at once even when the log is slow or
  // fails.
  RetailLogChannel.error(operation, `${operation} error: ${error}`);
  return false;
};

/** What the printer pages need of the host, which drives the printers. */
export const RetailPrinterSettingChannel = {
  // False means either that the host said no or gave no answer, or that the call failed; only the
  // log tells them apart.
  testPrint: (request: Arguments) => invoke(channel, 'test_Print', request).catch(failed('testPrint')),

  savePrintTypeAndRuleChange: (change: Arguments) =>
    invoke(channel, 'save_print_type_and_rule_change', change).catch(failed('savePrintTypeAndRuleChange')),

  /** The host's own choice dialog. `onSelect` gets what was chosen, and nothing when nothing was. */
  async showSelectDialog(
    title: string,
    options: SelectOption[],
    initialIndex: number,
    onSelect: (option: SelectOption) => void,
  ) {
    // The try also covers onSelect, so an error thrown in the caller's callback ends up in the log
    // and doesn't reach the caller.
    try {
      const sent = { title, options: options.map((option) => option.toJson()), initialIndex };
      const reply = await invoke(channel, 'showSelectDialog', sent);
      // The host may answer with the option as an object or as JSON text; both end up as the same
      // value here.
      const chosen = typeof reply === 'string' ? readJson(reply) : reply;
      // A text goes on to fromJson whatever its JSON holds. Among other replies only an object
      // counts as a choice, so null leaves onSelect uncalled.
      if (typeof reply === 'string' || isObject(reply)) onSelect(SelectOption.fromJson(chosen));
    } catch (error) {
      // Called for its log line alone; the false it returns is dropped, and the method resolves
      // without a value either way.
      failed('showSelectDialog')(error);
    }
  },

  /** Whether the host prints by its new process. */
  newPrintFlow: () => invoke(channel, 'print_new_process', null).catch(() => false),

  // The host's reply is dropped, so success shows only in that the promise doesn't reject.
  async updateAutoPrintConfig(status: string) {
    await invoke(channel, 'update_shop_config_keys', { hang_order_receipt_auto_print: status });
  },

  // Can resolve with null when the host gives no answer, because the rule for this method has no
  // fallback, unlike that of test printing.
  salvePrinterSize: (paperWidth: number, equipmentNumber: string) =>
    invoke(channel, 'setting_printer_size', { paperWidth, equipmentNumber }),

  /** `selectItem` is the size as the host named it. */
  changePrinterSize: (selectItem: string, deviceId: Id) =>
    invoke(channel, 'setting_printer_size', { selectItem, deviceId }),

  /** Whether the till's own orders come out of this printer. */
  changeLocalPrintStatus: (deviceId: string, status: 0 | 1) =>
    invoke(channel, 'change_local_print_status', { deviceId, status }),

  // With a type of null or 0 the key equipment_type is left out altogether, not sent empty; a type
  // of 2 is sent as `equipment_type: 2`.
  async saveLocalPrinter(name: string, equipmentNumber: string, equipmentType: number | null) {
    await invoke(channel, 'save_local_printer', {
      name,
      equipment_number: equipmentNumber,
      ...(equipmentType && { equipment_type: equipmentType }),
    });
  },

  cancelPrinterTask: (deviceId: string) => invoke(channel, 'cancel_printer_task', { deviceId }),

  /** Connects the printer, or disconnects it. */
  changePrinterConnectStatus: (deviceId: string) =>
    invoke(channel, 'change_printer_connect_status', { deviceId }),

  /** Opens the host's page that connects a printer over the network. */
  jumpNetworkConnectPage: (printer: Arguments) => invoke(channel, 'jump_network_connect_page', printer),

  // Null when the host gives no answer, so a caller that compares with false must reckon with a
  // third case.
  isHasBackCamera: () => invoke(channel, 'is_back_camera', null),

  // The names `code` and `key` are among those given to keepSecret above. If one is renamed here,
  // it has to be renamed there as well, or it is no longer covered.
  connectWifiPrinterActionV2: (code: string, key: string, name: string) =>
    invoke(channel, 'connect_wifi_device_v2', { code, key, name, type: '' }),

  // Resolves once the host has answered, without passing the answer on; a failure to open rejects.
  async openSettingCourseUrl(urlString: string) {
    await invoke(channel, 'open_setting_course_url', { urlString });
  },

  async openWebPage(urlString: string, title: string) {
    await invoke(channel, 'open_web_page', { urlString, title });
  },
};
