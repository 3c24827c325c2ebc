/*
 * Shows why adding a printer failed and offers the next steps that suit the failure's code. The
 * page's arguments are read into a message and a code, the code selects a list of operations, and
 * each becomes a button that runs with an anchor inside the page.
 */
import { useEffect, useRef } from 'preact/compat';
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { webPages } from '@/common_plugin/utils/web_pages';
import { Outcome } from '@/common_plugin/widget/outcome/outcome';
import { QelNavigator } from '@/qel_route_plugin';
import { KQButton } from '@/qelkitplugins_ui';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { int, model, text } from '@/toolkit/model';
import { type Anchor, closePage, openPage, type PageBuilder } from '@/toolkit/page_container';
import style from './guided.module.css';
import { GuidedFrame } from './guided_frame';

/**
 * Each entry pairs a button's label with its action. continueAdd and goLook both just close the
 * page and differ in their label.
 */
const AddPrintOperationError = {
  continueAdd: { title: '继续添加', run: (anchor: Anchor) => closePage(anchor) },
  takePhotosAgain: {
    title: '重新拍照',
    run(anchor: Anchor) {
      // Closed before the photo page is pushed, so that this page isn't left lying beneath it.
      closePage(anchor);
      return QelNavigator.push('//device/pad_take_photo_add_printer');
    },
  },
  goPurchase: {
    title: '去购买',
    // Needs no anchor, and doesn't close this page.
    run: () => RetailPrinterSettingChannel.openWebPage(webPages.hardwareShop, '硬件购买'),
  },
  manualAdd: { title: '手动添加', run: (anchor: Anchor) => openPage(anchor, '//device/setting/add/device') },
  goLook: { title: '去看看', run: (anchor: Anchor) => closePage(anchor) },
} as const;
type Operation = (typeof AddPrintOperationError)[keyof typeof AddPrintOperationError];

const { continueAdd, takePhotosAgain, goPurchase, manualAdd, goLook } = AddPrintOperationError;

/** What can be done about a failure, by its code; the last one is what most will want. */
const operationsOf: Record<number, readonly Operation[]> = {
  246001030: [manualAdd],
  246001036: [manualAdd],
  246001031: [goPurchase],
  246001032: [goLook, continueAdd],
};

/**
 * Either field can be null: the page then shows 连接失败 for the message and treats the code as
 * unlisted.
 */
const Arguments = model('AiAddPrintErrorPage', { message: text, code: int });

/** The host could not add a printer from its photo. */
export const aiAddPrintErrorPage: PageBuilder = (_, args) => (
  <AiAddPrintErrorPage {...Arguments.fromJson(args ?? {})} />
);

function AiAddPrintErrorPage({ message, code }: { message: string | null; code: number | null }) {
  // The buttons stand in the frame's foot, but use this paragraph as their anchor; it is mounted
  // before one can be pressed.
  const page = useRef<HTMLParagraphElement>(null);
  // The empty list of dependencies tracks the visit once per mount, not at each render.
  useEffect(() => {
    const parameters = { print_biz_type: 'ai_add_print_error' };
    SettingGlobal.printRuleTrackEvent(parameters, 'AI打印机添加失败页面访问');
  }, []);
  // For 246001032 the buttons are 去看看 as minor and 继续添加 as filled, being last. A code without an
  // entry gets 重新拍照 alone, which is therefore filled.
  const operations = operationsOf[code ?? 0] ?? [takePhotosAgain];
  return (
    <GuidedFrame
      foot={operations.map(({ title, run }, index) => (
        <KQButton
          key={title}
          title={title}
          size="large"
          type={index === operations.length - 1 ? 'fill' : 'minor'}
          width={300}
          onPressed={() => run(page.current)}
        />
      ))}
    >
      <Outcome isSuccess={false} headline="添加失败" />
      <p ref={page} className={style.reason}>
        {message ?? '连接失败'}
      </p>
    </GuidedFrame>
  );
}
