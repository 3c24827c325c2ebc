/*
 * Carries out the two actions of the page that adds a cloud printer. A commit trims what was
 * typed, compares the number with the chosen model, and binds either at once or after the user has
 * overruled a warning. The host's reply then decides between an error, help with unbinding, and
 * the page of print rules. A scan opens the scanner in its raw mode and puts the result into the
 * number field.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { webPages } from '@/common_plugin/utils/web_pages';
import { KQDialog, KQLoading, KQToast, orCancel } from '@/qelkitplugins_ui';
import { readJson } from '@/toolkit/host_link';
import { isObject } from '@/toolkit/model';
import { type Anchor, isOnTop, openPage } from '@/toolkit/page_container';
import { effectTable } from '@/toolkit/page_store';
import { DeviceChannel } from '../../common/definition/device_channel';
import { SettingGlobal } from '../../common/definition/setting_global';
import { PrinterAddAction, type PrinterAddState } from './printer_add_state';
import { modelOfCode, type SizeChecks } from './printer_name';

/** What the host says of a printer that belongs to somebody else. */
const BOUND_ELSEWHERE = '打印机不在禾聚渠道下，请联系相应的服务商解绑后再添加';

export const printerAddEffects = effectTable<PrinterAddState>()
  .on(PrinterAddAction.commit, async ({ anchor, state }) => {
    const { printerName: name, hasOnlyCode, isComplete } = state;
    // With the blank that keyboards and chats leave behind it, a number seems to be that of another model.
    const code = state.code.text.trim();
    // A printer that has only a code is sent it twice: XP-1 goes out as code XP-1 and as key XP-1.
    const printer = { name, code, key: hasOnlyCode ? code : state.key.text.trim() };
    // For 飞鹅云 58mm the number 22282 has an 8 as its fourth character, so this becomes 飞鹅云 80mm.
    // Null means that there is no objection.
    const fitting = modelOfCode(name, code, await sizeChecks());
    if (fitting) trackWrongSize(fitting);
    if (!isComplete) return KQToast.show(anchor, '请输入内容');
    if (!fitting) return bind(anchor, printer);
    const warning = `打印机选择错误，请在上一步选择「${fitting}」，否则小票样式不匹配`;
    await KQDialog.showNormalDialog(
      '',
      warning,
      orCancel('忽略，继续添加 ', () => bind(anchor, printer)),
    );
  })

  .on(PrinterAddAction.scan, async ({ anchor, state }) => {
    const found = await openPage(anchor, '//device/scanner_printer_connect', {
      printerName: state.printerName,
      xinyeCloud: true,
      hideManualInputEntry: true,
      returnRawScanResult: true,
    });
    // A scanner that was left without a code gives nothing usable here, and the field keeps what
    // was typed.
    if (isObject(found) && typeof found.code === 'string' && found.code) state.code.text = found.code;
  });

/** The host can switch the check of a brand off. When it cannot be asked, all are checked. */
async function sizeChecks(): Promise<SizeChecks> {
  // An empty answer is read as an empty object, and a failed call or unreadable text becomes null.
  // Neither holds a setting, so commit goes on with both checks.
  const config = await DeviceChannel.getQelConfig()
    .then((text) => readJson(text || '{}'))
    .catch(() => null);
  const { ym, feie } = isObject(config) ? config : {};
  // Only the number 0 switches a check off; a missing value or one of another type leaves it on.
  return { ym: ym !== 0, feie: feie !== 0 };
}

const trackWrongSize = (name: string) =>
  void EventTracker.trackEvent('printer_choose_error_size', {
    eventName: '设备尺寸选择错误',
    eventParam: { name },
    type: 'custom',
  });

async function bind(anchor: Anchor, { code, key, name }: Record<'code' | 'key' | 'name', string>) {
  const reply = await KQLoading.during(anchor, () =>
    RetailPrinterSettingChannel.connectWifiPrinterActionV2(code, key, name),
  );
  if (!reply) return;
  const { succeed, isTagPrint, printId } = reply;
  const message = typeof reply.message === 'string' ? reply.message : null;
  const log = `effect;_addPrintResultHandler(); isSuccess = ${succeed}; message = ${message}; printId = ${printId}`;
  SettingGlobal.logIAndPint('printer_add', log);
  // Comes before the general failure, so that this one message appears in a dialog with a way to
  // the unbinding help and not as a passing toast.
  if (message === BOUND_ELSEWHERE && succeed !== true) return explainUnbinding();
  if (succeed !== true) return KQToast.show(anchor, message || '绑定失败，请检查输入信息后重试');
  KQToast.show(anchor, message || '绑定成功');
  // Waits until the page of rules has been left. The user may have left this page as well by then,
  // which is why its place on top is checked afterwards.
  await openPage(anchor, '//device/print_rule_choose', { isTagPrint, printId });
  // It closes whichever page is on top.
  if (isOnTop(anchor)) await RetailHomeChannel.closeVantuPage();
}

const explainUnbinding = () =>
  KQDialog.showNormalDialog(
    '',
    BOUND_ELSEWHERE,
    orCancel('查看解绑教程 ', () =>
      RetailPrinterSettingChannel.openSettingCourseUrl(webPages.unbindPrinterHelp),
    ),
  );
