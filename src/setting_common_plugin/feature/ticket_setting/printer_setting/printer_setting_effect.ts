/*
 * Carries out the actions of the printer settings page through the host and the server. A handler
 * that alters a setting makes its call first and then dispatches changed, the one action that the
 * reducer handles, so the state still holds the old value while the call runs. Cancelling a print
 * job touches no state and only shows what the host says.
 */
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { writeJson } from '@/toolkit/host_link';
import { effectTable } from '@/toolkit/page_store';
import { SettingGlobal } from '../../../common/definition/setting_global';
import { changeLocalPrint, renamePrinter } from '../../../common/utils/change_printer';
import { needPrinter } from '../../../common/utils/printer_id';
import { PrinterSettingAction, type PrinterSettingState } from './printer_setting_state';

const { changed } = PrinterSettingAction;

/** What the host says itself of what it was asked for. */
const messageOf = ({ message }: Record<string, unknown>) => (typeof message === 'string' ? message : null);

export const printerSettingEffects = effectTable<PrinterSettingState>()
  .on(PrinterSettingAction.connectOrDisconnect, async ({ anchor, dispatch, state }) => {
    const reply = await KQLoading.during(anchor, () =>
      RetailPrinterSettingChannel.changePrinterConnectStatus(state.deviceId).catch(
        SettingGlobal.failed('cancelPrinterCallback'),
      ),
    );
    // Logged ahead of the check, so that a missing reply leaves a trace as well.
    SettingGlobal.logI('_onChangeCallback', writeJson(reply));
    if (!reply) return;
    KQToast.show(anchor, messageOf(reply));
    // One action serves both directions, and the new value is taken from currentConnect instead of
    // flipping the old one. A success that reports no connection therefore shows the printer as
    // disconnected.
    if (reply.succeed === true) dispatch(changed({ isConnected: reply.currentConnect === true }));
  })

  .on(PrinterSettingAction.changeSize, async ({ anchor, dispatch, state: { cloudInfoId } }, size) => {
    // The id is 0 when the page was opened without one; the user is told so and nothing is sent.
    if (!needPrinter(anchor, cloudInfoId)) return;
    const isDone = await KQLoading.during(anchor, () =>
      RetailPrinterSettingChannel.changePrinterSize(size, cloudInfoId),
    );
    if (isDone) dispatch(changed({ size }));
    else KQToast.show(anchor, '设置失败');
  })

  .on(PrinterSettingAction.updateDeviceName, async ({ anchor, dispatch, state }, deviceName) => {
    // The state is passed as the printer because it includes the identity fields. A blank name
    // gives false, and the name on the page stays as it was.
    if (await renamePrinter(anchor, state, deviceName)) dispatch(changed({ deviceName }));
  })

  .on(PrinterSettingAction.cancelPrinter, async ({ anchor, state }) => {
    const reply = await KQLoading.during(anchor, () =>
      RetailPrinterSettingChannel.cancelPrinterTask(state.deviceId).catch(
        SettingGlobal.failed('取消打印失败;'),
      ),
    );
    SettingGlobal.logI('cancelPrinterCallback', writeJson(reply));
    KQToast.show(anchor, messageOf(reply));
  })

  .on(PrinterSettingAction.changeLocalPrintStatus, async ({ anchor, dispatch, state }, isOn) => {
    await changeLocalPrint(anchor, state.deviceId, isOn);
    dispatch(changed({ printsLocalOrders: isOn }));
  });
