/*
 * Lays out the printer page: the connection, the printer's details, its rules and a bar for saving
 * and testing. The page's state goes down to the cards, and their actions come back through the
 * same `dispatch`. The view itself decides only what is there at a given moment.
 */
import { LoadedView } from '@/common_plugin/load';
import { KQIcon, KQIcons } from '@/qelkitplugins_ui';
import { SettingCard } from '@/setting_common_plugin/common/widget/setting_rows';
import type { ViewProps } from '@/toolkit/page_store';
import { DevicePicture } from '../../common/widget/device_picture';
import { PrinterSettingBottomToolbar } from '../../common/widget/printer_setting_bottom_toolbar';
import { SettingPage } from '../../common/widget/setting_page';
import { PrinterInfoCard } from './printer_info_card';
import { PrinterRulesCard } from './printer_rules_card';
import style from './printer_setting.module.css';
import { PrinterSettingAction, type PrinterSettingStateV3 } from './printer_setting_state';

/**
 * The bar needs `settings` and is left out until they exist, so nobody saves or tests a printer
 * that isn't loaded. The cards ask for them again inside `LoadedView`, because `settings` is a
 * field of its own that may be null.
 */
export const PrinterSettingView = ({ state, dispatch }: ViewProps<PrinterSettingStateV3>) => (
  <SettingPage
    title="打印机设置"
    foot={
      state.settings && (
        <PrinterSettingBottomToolbar
          title="打印测试"
          onPressed={() => dispatch(PrinterSettingAction.testPrint())}
          onSave={() => dispatch(PrinterSettingAction.saveAndLinkPeripheral())}
        />
      )
    }
  >
    <LoadedView of={state.printer} dispatch={dispatch}>
      {() =>
        state.settings && (
          <>
            <SettingCard title="连接方式">
              <div className={style.connection}>
                <DevicePicture kind="usb" width={48} />
                <span>USB连接</span>
                <KQIcon icon={KQIcons.tick} size={20} color="var(--kq-blue)" />
              </div>
            </SettingCard>
            <PrinterInfoCard settings={state.settings} hasTag={state.abilities.tag} dispatch={dispatch} />
            <PrinterRulesCard state={state} dispatch={dispatch} />
          </>
        )
      }
    </LoadedView>
  </SettingPage>
);
