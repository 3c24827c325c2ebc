/*
 * Shows one switch for the whole shop, with the same state, effects and view for two different
 * settings. The page's name picks a setting object that carries the texts, the server calls and,
 * for automatic printing, the call to the till. The status is loaded with the setting's query,
 * changes once the server has accepted a new value, and is reported to the till when the page is
 * deactivated.
 */
import { LoadedView, loads } from '@/common_plugin/load';
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { KQLoading, KQSwitchCell, KQToast } from '@/qelkitplugins_ui';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { SettingCard } from '@/setting_common_plugin/common/widget/setting_rows';
import {
  actionTypes,
  type EffectContext,
  effectTable,
  Lifecycle,
  page,
  payload,
  type ViewProps,
} from '@/toolkit/page_store';
import { SettingPage } from '../../common/widget/setting_page';
import { NOT_SET, PrintRuleSetService } from './print_rule_set_service';

/**
 * Builds a handler for catch, labelled with the step that failed. The error has to travel on
 * through it: the load's error state and the catch in setSwitchStatus both depend on it.
 */
const failed = (place: string) =>
  SettingGlobal.failed('auto_print_and_random_no', `${place}; 数据处理异常；`);

const autoPrint = {
  title: '挂单自动打印小票',
  subtitle: '开启后，PC收银、岚序HD订单挂单时，自动打印加餐小票，常见于餐饮行业需要后结账的场景。',
  query: PrintRuleSetService.queryShopAutoPrintConfig,
  set: PrintRuleSetService.setAutoPrintStatus,
  bizType: 'autoPrint',
  event: '挂单自动打印设置',
  /** The till prints, so it must know. */
  tellHost: (status: number) =>
    RetailPrinterSettingChannel.updateAutoPrintConfig(String(status)).catch(
      failed('_updateAutoPrintConfigToNative'),
    ),
};

/**
 * The type asks for the same fields as autoPrint but leaves tellHost optional. Without it, leaving
 * this page tells the till nothing.
 */
const randomNo: Omit<typeof autoPrint, 'tellHost'> & Partial<typeof autoPrint> = {
  title: '乱序流水号开关',
  subtitle: '开启后，流水号变成乱序',
  query: PrintRuleSetService.queryShopRandomSerialConfig,
  set: PrintRuleSetService.setRandomSerialNo,
  bizType: 'randomNo',
  event: '乱序流水号设置',
};

/** 1 is on. */
const status = loads('status', ({ state }: EffectContext<AutoPrintAndRandomNoState>) =>
  state.setting.query().catch(failed('_querySwitchStatus')),
);

class AutoPrintAndRandomNoState {
  status = status.initial();
  constructor(readonly setting: typeof randomNo) {}
}

export const AutoPrintAndRandomNoAction = actionTypes('AutoPrintAndRandomNoAction', {
  setSwitchStatus: payload<boolean>(),
});

const effects = effectTable<AutoPrintAndRandomNoState>()
  .on(AutoPrintAndRandomNoAction.setSwitchStatus, async ({ anchor, dispatch, state: { setting } }, isOn) => {
    // The server takes numbers, so true becomes 1 and false 0.
    const wanted = isOn ? 1 : 0;
    const set = () => setting.set(wanted).catch(failed('_setSwitchStatus'));
    const isDone = await KQLoading.during(anchor, set, '状态设置中...').catch((error) => {
      // It may be set all the same.
      void dispatch(status.reload());
      throw error;
    });
    // Reached whenever the server has answered, so a refused change is tracked too; a rejected
    // call has already thrown above.
    const parameters = { print_biz_type: setting.bizType, isOpen: wanted };
    SettingGlobal.printRuleTrackEvent(parameters, setting.event);
    // The status moves after the server's yes, not at the press, so a refusal leaves the switch as
    // it was with nothing to undo.
    if (isDone) dispatch(status.update(wanted));
    else KQToast.show(anchor, '设置失败，请重试');
  })

  // On every way out, but only what the server has said: a guess would stop the till from printing.
  .on(Lifecycle.deactivate, ({ state: { status, setting } }) => {
    // Compared with null and NOT_SET instead of tested for truth, because 0 is a real answer and
    // must reach the till as '0'. A value that is being reloaded or stands beside an error is held
    // back.
    const { value, isLoading, error } = status;
    if (value !== null && value !== NOT_SET && !isLoading && !error) void setting.tellHost?.(value);
  });

/**
 * Both 0 and NOT_SET show as off, since just 1 turns the switch on.
 */
const AutoPrintAndRandomNoView = ({ state, dispatch }: ViewProps<AutoPrintAndRandomNoState>) => {
  const { title, subtitle } = state.setting;
  return (
    <SettingPage title={title}>
      <LoadedView of={state.status} dispatch={dispatch}>
        {(value) => (
          <SettingCard>
            <KQSwitchCell
              title={title}
              subtitle={subtitle}
              value={value === 1}
              onChanged={(isOn) => dispatch(AutoPrintAndRandomNoAction.setSwitchStatus(isOn))}
            />
          </SettingCard>
        )}
      </LoadedView>
    </SettingPage>
  );
};

/** A switch for the whole shop: which one, the name of the page says. */
export const AutoPrintAndRandomNoPage = page({
  // Any name but the random number route gets the automatic printing setting.
  initState: ({ name }) =>
    new AutoPrintAndRandomNoState(name === '//device/setting/random_serial_no' ? randomNo : autoPrint),
  view: AutoPrintAndRandomNoView,
  loads: [status],
  effects,
});
