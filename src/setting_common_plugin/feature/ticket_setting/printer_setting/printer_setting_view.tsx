/*
 * Draws the settings of one printer as a single card of rows. The controls show values from the
 * state and dispatch actions without changing anything themselves, so a new size or name appears
 * only after its effect has dispatched the accepted value.
 */
import { KQCheckBox, KQCupertinoPageScaffold, KQLinkButton, KQSwitch } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { askPrinterName } from '../../../common/utils/change_printer';
import { SettingBar } from '../../../common/widget/setting_bar';
import { SettingCard, SettingRow, SettingValue } from '../../../common/widget/setting_rows';
import { PrinterSettingAction, type PrinterSettingState } from './printer_setting_state';

/**
 * The size row needs a list of sizes in the state, and its boxes act as a choice of one: with the
 * size 58mm only the 58mm box is ticked, ticking 80mm dispatches changeSize, and unticking a box
 * dispatches nothing. The boxes are disabled while the printer is disconnected. The name goes
 * through a dialog, and its action is dispatched from the callback that receives the entered text.
 * The switch for the till's orders is drawn only when its flag is the number 1.
 */
export const PrinterSettingView = ({ state, dispatch }: ViewProps<PrinterSettingState>) => (
  <KQCupertinoPageScaffold navigationBar={<SettingBar title="打印机设置" />} backgroundColor="var(--kq-fill)">
    <SettingCard>
      <SettingRow title="打印机连接设置">
        <KQLinkButton
          text={state.isConnected ? '点击断开' : '点击连接'}
          alignment="right"
          onPressed={() => dispatch(PrinterSettingAction.connectOrDisconnect())}
        />
      </SettingRow>
      {state.sizes && (
        <SettingRow title="打印尺寸">
          {state.sizes.map((size) => (
            <KQCheckBox
              key={size}
              label={size}
              value={size === state.size}
              enabled={state.isConnected}
              onChanged={(isChosen) => isChosen && dispatch(PrinterSettingAction.changeSize(size))}
            />
          ))}
        </SettingRow>
      )}
      <SettingRow title="打印机名称">
        <SettingValue
          label="打印机名称"
          value={state.deviceName}
          onTap={() => askPrinterName((name) => dispatch(PrinterSettingAction.updateDeviceName(name)))}
        />
      </SettingRow>
      <SettingRow title="打印任务管理">
        <KQLinkButton
          text="取消打印"
          alignment="right"
          onPressed={() => dispatch(PrinterSettingAction.cancelPrinter())}
        />
      </SettingRow>
      {state.hasLocalPrintSwitch && (
        <SettingRow title="打印收银机订单">
          <KQSwitch
            value={state.printsLocalOrders}
            aria-label="打印收银机订单"
            onChanged={(isOn) => dispatch(PrinterSettingAction.changeLocalPrintStatus(isOn))}
          />
        </SettingRow>
      )}
    </SettingCard>
  </KQCupertinoPageScaffold>
);
