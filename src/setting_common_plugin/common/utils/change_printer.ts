import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { KQDialog, KQLoading, KQToast, orCancel } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import { SettingGlobal } from '../definition/setting_global';
import type { PrinterIdentity } from '../model/printer_identity';
import { SettingCommonService } from '../service/setting_common_service';

/** Asks for another name in the host's dialog. */
export const askPrinterName = (onName: (name: string) => unknown, name?: string) =>
  KQDialog.showInputDialog('打印机名称', null, orCancel('确定', onName), '请输入打印机名称', name);

/** Renames the printer on the server, and then in the host. False when there is no name. */
export async function renamePrinter(anchor: Anchor, printer: PrinterIdentity, name: string) {
  if (!name.trim()) {
    KQToast.show(anchor, '请输入打印机名称');
    return false;
  }
  await KQLoading.during(anchor, () => SettingCommonService.changeDeivceName(printer, name));
  const { equipmentNumber, equipmentTypeId } = printer;
  if (equipmentNumber)
    void RetailPrinterSettingChannel.saveLocalPrinter(name, equipmentNumber, equipmentTypeId);
  return true;
}

/** Says whether the till's own orders come out of the printer. */
export async function changeLocalPrint(anchor: Anchor, deviceId: string, isOn: boolean) {
  const status = isOn ? 1 : 0;
  SettingGlobal.logI('更改打印收银机订单', String(isOn));
  SettingGlobal.localPrintSwitchSettingTrack(deviceId, status);
  await KQLoading.during(anchor, () =>
    RetailPrinterSettingChannel.changeLocalPrintStatus(deviceId, status).catch(
      SettingGlobal.failed('_changeLocalPrintStatus', '更改状态失败；'),
    ),
  );
}
