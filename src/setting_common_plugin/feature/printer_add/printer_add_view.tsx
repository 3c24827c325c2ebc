/*
 * Draws the form that binds a cloud printer, with its name, its input fields and a button that
 * dispatches commit. Whether the printer has a key of its own decides the layout: without one, the
 * key field is left out and the number gets a scan button. The fields work directly on the
 * controllers in the state, so no action carries the typed text; the effect reads it when commit
 * runs.
 */
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { webPages } from '@/common_plugin/utils/web_pages';
import {
  CupertinoTextField,
  KQButton,
  KQCupertinoPageScaffold,
  KQIcon,
  KQIcons,
  KQLinkButton,
  usePress,
} from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import type { TextEditingController } from '@/toolkit/text';
import { SettingBar } from '../../common/widget/setting_bar';
import { SettingCard, SettingRow, SettingValue } from '../../common/widget/setting_rows';
import style from './printer_add.module.css';
import { PrinterAddAction, type PrinterAddState } from './printer_add_state';
import { PrinterNumberPicture } from './printer_number_picture';

/**
 * A printer whose name contains 易联云 gets a link to a help page in place of the picture. The
 * picture follows hasOnlyCode like the fields do, so it outlines a key on the label only where a
 * key can be typed.
 */
export const PrinterAddView = ({ state, dispatch }: ViewProps<PrinterAddState>) => (
  <KQCupertinoPageScaffold
    navigationBar={<SettingBar title="手动输入绑定" />}
    resizeToAvoidBottomInset
    backgroundColor="var(--kq-fill)"
    foot={
      <KQButton
        title="连接打印机"
        size="large"
        type="fill"
        expanded
        onPressed={() => dispatch(PrinterAddAction.commit())}
      />
    }
  >
    <SettingCard>
      <SettingRow title="设备名称">
        <SettingValue label="设备名称" value={state.printerName} />
      </SettingRow>
      {!state.hasOnlyCode && (
        <Field title="密钥" hint="请输入设备key" text={state.key} isLocked={state.isLocked.key} />
      )}
      <Field title="设备编码" hint="请输入设备机身号" text={state.code} isLocked={state.isLocked.code}>
        {state.hasOnlyCode && <ScanButton onTap={() => dispatch(PrinterAddAction.scan())} />}
      </Field>
    </SettingCard>
    {state.printerName.includes('易联云') ? (
      <div className={style.help}>
        <KQLinkButton text="查看易联云打印机机身号方法" onPressed={openNumberHelp} />
      </div>
    ) : (
      <SettingCard title="图解说明：">
        <div className={style.picture}>
          <PrinterNumberPicture hasKey={!state.hasOnlyCode} />
        </div>
      </SettingCard>
    )}
  </KQCupertinoPageScaffold>
);

const openNumberHelp = () => RetailPrinterSettingChannel.openSettingCourseUrl(webPages.machineNumberHelp);

interface FieldProps {
  title: string;
  hint: string;
  /**
   * The state's own controller, not a copy: what the scan effect writes into it is the text that
   * commit later reads.
   */
  text: TextEditingController;
  /**
   * True when the text came with the page's arguments; the input is then shown but disabled.
   */
  isLocked: boolean;
  /**
   * Placed behind the input in the same row, as the scan button is.
   */
  children?: preact.ComponentChildren;
}

/**
 * The title is also given to the input as its label, because the row draws it as a plain span that
 * is not tied to the input.
 */
const Field = ({ title, hint, text, isLocked, children }: FieldProps) => (
  <SettingRow title={title}>
    <CupertinoTextField
      controller={text}
      className={style.field}
      placeholder={hint}
      aria-label={title}
      enabled={!isLocked}
    />
    {children}
  </SettingRow>
);

/**
 * There is only an icon inside, so the label is what names the button to a screen reader.
 */
const ScanButton = ({ onTap }: { onTap: () => unknown }) => (
  <button type="button" className={style.scan} aria-label="扫码" {...usePress(onTap)}>
    <KQIcon icon={KQIcons.scan} size={24} />
  </button>
);
