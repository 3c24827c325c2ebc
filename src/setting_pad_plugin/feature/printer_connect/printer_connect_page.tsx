/*
 * Shows the course for connecting a printer and hands the connection itself over to other pages.
 * The page's arguments fill the state, and two of its flags pick the single action behind the
 * bottom button. The effect for that action then opens a binding page, the Bluetooth page or the
 * host's network page. No reducers are registered, so what is drawn follows from the arguments
 * alone.
 */
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { QelNavigator } from '@/qel_route_plugin';
import { KQButton } from '@/qelkitplugins_ui';
import { bool, int, text } from '@/toolkit/model';
import { openPage } from '@/toolkit/page_container';
import { actionTypes, effectTable, page, pageState, payload, type ViewProps } from '@/toolkit/page_store';
import { SettingPage } from '../../common/widget/setting_page';
import style from './printer_connect.module.css';
import { coursesOf } from './printer_courses';
import { QrCode } from './qr_code';

class PrinterConnectState extends pageState('PrinterConnectPage', {
  printerName: text.or(''),
  showHint: bool.or(true),
  hintContent: text,
  hintContentSecond: text,
  btConnect: bool.or(false),
  networkConnect: bool.or(false),
  /** The host's number of its kind. */
  deviceType: int,
  pagerType: int,
  printerType: int.or(0),
  showBottomBtn: bool.or(true),
  isTagPrint: bool.or(false),
}) {
  /** What the host's pages want to know. */
  get forHost() {
    // The host's key is type, so deviceType is renamed on the way out. Both the Bluetooth and the
    // network effect send this object, so a change here reaches both.
    const { printerName, deviceType: type, pagerType, printerType } = this;
    return { printerName, type, pagerType, source: 'vantu', printerType };
  }
}

export const PrinterConnectAction = actionTypes('PrinterConnectAction', {
  beginBind: payload(),
  btConnect: payload(),
  networkConnect: payload(),
});

const effects = effectTable<PrinterConnectState>()
  .on(PrinterConnectAction.beginBind, async ({ anchor, state: { printerName } }) => {
    // A failed query counts as having no camera, so binding goes on with the form instead of
    // stopping at an error.
    const hasCamera = await RetailPrinterSettingChannel.isHasBackCamera().catch(() => false);
    const route = hasCamera ? '//device/scanner_printer_connect' : '//device/printer/add';
    await openPage(anchor, route, { printerName });
  })
  .on(PrinterConnectAction.btConnect, ({ state }) =>
    QelNavigator.push('//device/connect_bt', { ...state.forHost, isTagPrint: state.isTagPrint }),
  )
  .on(PrinterConnectAction.networkConnect, ({ state }) =>
    RetailPrinterSettingChannel.jumpNetworkConnectPage(state.forHost),
  );

/**
 * Gives the button's title together with the action it sends, so that the two can't drift apart.
 * The order decides: with both flags set, Bluetooth wins, and with neither, the printer is bound
 * as one that is online already.
 */
function connecting({ btConnect, networkConnect }: PrinterConnectState) {
  if (btConnect) return ['我已确认设备支持蓝牙，开始连接', PrinterConnectAction.btConnect()] as const;
  if (networkConnect)
    return ['我已确认设备支持局域网，开始连接', PrinterConnectAction.networkConnect()] as const;
  return ['我确认设备已连接网络，开始绑定', PrinterConnectAction.beginBind()] as const;
}

const PrinterConnectView = ({ state, dispatch }: ViewProps<PrinterConnectState>) => {
  const [title, connect] = connecting(state);
  const { hintContent, hintContentSecond } = state;
  // Inside this view, text is the address of the written course and hides the imported model
  // helper of the same name.
  const { text, video } = coursesOf(state.printerName);
  return (
    <SettingPage
      title="连接教程"
      foot={
        state.showBottomBtn && (
          <KQButton title={title} size="large" type="fill" expanded onPressed={() => dispatch(connect)} />
        )
      }
    >
      <div className={style.hints}>
        {state.showHint && <p>{hintContent ?? '请先参照教程将设备连上网络，开始绑定'}</p>}
        {hintContentSecond && <p>*{hintContentSecond}</p>}
      </div>
      <div className={style.courses}>
        {!state.networkConnect && (
          <section>
            <h2>图文教程</h2>
            <p>支持查看具体的图文教程</p>
            <KQButton
              title="查看教程"
              size="normal"
              type="fill"
              width={168}
              onPressed={() => QelNavigator.push(text)}
            />
          </section>
        )}
        <section>
          <h2>视频教程</h2>
          <p>手机扫一扫即可查看</p>
          <QrCode text={video} size={100} label="视频教程二维码" />
        </section>
      </div>
    </SettingPage>
  );
};

/** How a printer is prepared, before it is connected. */
export const PrinterConnectPage = page({
  initState: ({ args }) => new PrinterConnectState(args),
  view: PrinterConnectView,
  effects,
});
