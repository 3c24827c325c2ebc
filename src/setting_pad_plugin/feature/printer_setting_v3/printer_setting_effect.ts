/*
 * Does the page's work outside its state: asks for abilities, opens the page for a new rule, saves
 * the printer and prints a test page. Saving runs through a row of checks first, then tells the
 * server, then the host, and closes the page at the end. The effects read the settings and chosen
 * rules from the state and change it only by dispatching actions.
 */
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { KQDialog, KQLoading, KQToast, orCancel } from '@/qelkitplugins_ui';
import { PrintPurpose } from '@/setting_common_plugin/common/definition/printer_definitions';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { SettingCommonService } from '@/setting_common_plugin/common/service/setting_common_service';
import { writeJson } from '@/toolkit/host_link';
import { closePage } from '@/toolkit/page_container';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { openNewRule, queryPrintAbilities, trackNewRule } from '../../common/print_rules/print_rule_kinds';
import { needRules } from '../../common/print_rules/rule_ticks';
import {
  LOG_TAG,
  PrinterSettingAction,
  type PrinterSettingStateV3,
  type PrinterSettings,
  rules,
} from './printer_setting_state';
import { printerChange, saveRequest, testPage } from './save_request';

type Context = EffectContext<PrinterSettingStateV3>;

const log = (message: string) => SettingGlobal.logI(LOG_TAG, message);

export const printerSettingEffects = effectTable<PrinterSettingStateV3>()
  .on(Lifecycle.initState, async ({ dispatch }) => {
    // The visit is recorded before the abilities are awaited, so it doesn't depend on their
    // answer.
    SettingGlobal.printRuleTrackEvent({ print_biz_type: 'printSetting' }, '打印机设置页访问');
    // Until this answer is in, the state holds `allPrintAbilities`, so no tab is refused in the
    // meantime.
    dispatch(PrinterSettingAction.updatePerm(await queryPrintAbilities()));
  })

  .on(PrinterSettingAction.openAddRule, async ({ anchor, dispatch, state }) => {
    SettingGlobal.deviceTrackEvent({ bizTypeKey: 'printSettingTrackKey-create' }, '点击新建打印规则');
    trackNewRule(state.ruleTab);
    // The steps below wait for this, so that the list is read again after the new rule's page and
    // not before it.
    await openNewRule(anchor, state.ruleTab);
    // Ticks that weren't saved are dropped here; the reloaded list then shows the server's own
    // bindings.
    dispatch(PrinterSettingAction.resetTicks());
    // Until the list is there nobody ticks a rule that moves away.
    void KQLoading.reading(anchor, async () => dispatch(rules.reload()));
  })

  .on(PrinterSettingAction.saveAndLinkPeripheral, async (context) => {
    const { anchor, state } = context;
    const { settings, selectedRuleIds } = state;
    // The checks run from the printer to its brand to its rules, and the first that fails ends the
    // save with one message.
    if (!settings) return KQToast.show(anchor, '查询打印机信息失败，请重试');
    // Null and 0 both count as no brand. Null is what a change of purpose leaves behind.
    if (!settings.equipmentTypeId) return KQToast.show(anchor, '请选择打印品牌');
    // Rules that failed to load would look like no chosen rules, and a label printer could then be
    // saved with an empty list, which would unlink what it has.
    if (!needRules(context, state.rules)) return;
    if (selectedRuleIds.length > 0) return save(context, settings);
    // A receipt printer must have a rule, but a label printer may go without one once the user has
    // confirmed the dialog.
    if (settings.purpose === PrintPurpose.receipt) return KQToast.show(anchor, '请选择打印规则');
    await KQDialog.showNormalDialog(
      '提示',
      '未配置打印规则将无法正常打印，保存成功后请继续关联打印规则！',
      orCancel('确定', () => save(context, settings)),
    );
  })

  .on(PrinterSettingAction.testPrint, async ({ anchor, state: { settings, equipmentNumber } }) => {
    if (!settings) return;
    // A printer without a known equipment number is tested with an empty one.
    const request = testPage(settings, equipmentNumber ?? '');
    const answer = await KQLoading.during(anchor, () => RetailPrinterSettingChannel.testPrint(request));
    log(`_testPrint:${answer}; result:${writeJson(request)}`);
    const track = { bizTypeKey: 'printSettingTrackKey-testPrint', printType: settings.purpose };
    SettingGlobal.deviceTrackEvent(track, '测试打印');
  });

/**
 * Takes `settings` apart from the state because the caller has already ruled out null.
 */
async function save({ anchor, state }: Context, settings: PrinterSettings) {
  const { printId, selectedRuleIds, equipmentNumber } = state;
  const request = saveRequest(printId, settings, equipmentNumber, selectedRuleIds);
  const change = printerChange(printId, settings);
  await KQLoading.during(anchor, async () => {
    // The host is told only after the server's call is over, and the loading box spans both.
    await SettingCommonService.saveAndLinkPeripheral(request).catch(SettingGlobal.failed(LOG_TAG));
    const answer = await RetailPrinterSettingChannel.savePrintTypeAndRuleChange(change);
    log(`_saveAndLinkPeripheral:${answer}; result:${writeJson(change)}`);
  });
  // Compares with the printer as it was loaded, which edits of `settings` leave untouched.
  const printTypeChange = settings.purpose !== state.printer.value?.peripheralType;
  const track = { bizTypeKey: 'printSettingTrackKey-save', printTypeChange };
  SettingGlobal.deviceTrackEvent(track, '打印机设置保存');
  closePage(anchor);
  // The page has just been closed, so the toast gets no anchor in it.
  KQToast.show(null, '保存成功');
}
