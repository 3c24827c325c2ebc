/*
 * Carries out what the printer's settings page does beyond its own state: asking for the shop's
 * abilities, renaming, switching local printing, saving the width and opening the rule pages.
 * Effects change the state only by dispatching, mostly once the server or the host has answered,
 * so the page doesn't show a change that failed. The name and the switch take effect at once,
 * while the width waits for the save button.
 */
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { changeLocalPrint, renamePrinter } from '@/setting_common_plugin/common/utils/change_printer';
import { needPrinter } from '@/setting_common_plugin/common/utils/printer_id';
import type { Id } from '@/toolkit/model';
import { closePage, openPage } from '@/toolkit/page_container';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { queryPrintAbilities } from '../../common/print_rules/print_rule_kinds';
import { openRule } from '../../common/print_rules/shop_rules';
import { PrintRuleService } from '../../common/service/print_rule_service';
import { PrinterSettingV2Action, type PrinterSettingV2State, rules } from './printer_setting_v2_state';

const { changed } = PrinterSettingV2Action;

/** On the server, and then in the host. Gives what support has to know when one of them refuses it. */
async function savePaperWidth(printId: Id, paperWidth: number, equipmentNumber: string) {
  // A refusal here ends the save, so the host isn't given a width that the server turned down.
  if (!(await PrintRuleService.updatePrintSize(printId, paperWidth))) return '保存纸张宽度失败, 接口请求失败';
  const isDone = await RetailPrinterSettingChannel.salvePrinterSize(paperWidth, equipmentNumber);
  // Anything but true counts as a refusal, including no answer at all.
  return isDone === true ? null : '纸张宽度保存失败，原生方法返回失败';
}

export const printerSettingV2Effects = effectTable<PrinterSettingV2State>()
  .on(Lifecycle.initState, async ({ dispatch }) => {
    SettingGlobal.printRuleTrackEvent({ print_biz_type: 'printSetting' }, '打印机设置页访问');
    dispatch(PrinterSettingV2Action.updatePerm(await queryPrintAbilities()));
  })

  .on(PrinterSettingV2Action.updateDeviceName, async ({ anchor, dispatch, state }, deviceName) => {
    // The new name is shown only after the rename has gone through.
    if (await renamePrinter(anchor, state, deviceName)) dispatch(changed({ deviceName }));
  })

  .on(PrinterSettingV2Action.updateLocalPrintSwitchValue, async ({ anchor, dispatch, state }) => {
    // The new value is the opposite of the state's: 1 gives false and is stored as 0, and 0 gives
    // true and is stored as 1.
    const isOn = state.isLocalPrint !== 1;
    await changeLocalPrint(anchor, state.deviceId, isOn);
    dispatch(changed({ isLocalPrint: isOn ? 1 : 0 }));
  })

  .on(PrinterSettingV2Action.savePaperWidth, async ({ anchor, state }) => {
    const { printId, paperWidth, isTagPrint } = state;
    if (!needPrinter(anchor, printId)) return;
    // All else on the page is saved already.
    if (paperWidth === null) return closePage(anchor);
    const equipmentNumber = state.equipmentNumber ?? '';
    const save = () =>
      savePaperWidth(printId, paperWidth, equipmentNumber).catch(
        SettingGlobal.failed('_savePaperWidth', '保存纸张宽度失败: '),
      );
    const refusal = await KQLoading.during(anchor, save);
    // The log gets the exact reason, while the clerk sees a general text.
    SettingGlobal.logI('_savePaperWidth', refusal ?? `纸张宽度保存成功: ${paperWidth}`);
    if (refusal) return KQToast.show(anchor, isTagPrint ? '保存失败' : '纸张宽度保存失败，请稍后再试');
    const parameters = { print_biz_type: 'paperWidthSetting', equipmentNumber, paperWidth };
    SettingGlobal.printRuleTrackEvent(parameters, '纸张宽度设置');
    closePage(anchor);
    // The page was closed just before, so the toast isn't tied to its anchor.
    KQToast.show(null, isTagPrint ? '保存成功' : '纸张宽度保存成功');
  })

  .on(PrinterSettingV2Action.chooseRules, async ({ anchor, dispatch, state }) => {
    const { printId, isTagPrint, ruleTab: pageType } = state;
    await openPage(anchor, '//device/print_rule_choose', { printId, isTagPrint, pageType });
    // The rules may have changed on the other page, so they are read again once openPage has
    // resolved.
    void dispatch(rules.reload());
  })

  .on(PrinterSettingV2Action.openRule, async ({ anchor, dispatch }, rule) => {
    await openRule(anchor, rule);
    void dispatch(rules.reload());
  });
