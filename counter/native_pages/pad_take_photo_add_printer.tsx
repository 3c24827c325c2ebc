/*
 * Plays the camera page for adding a printer: the clerk taps what the camera is to see, or how it
 * is to fail. Either way the page closes without an answer and opens another one with the outcome.
 * A success also adds the printer to the demo shop first, so that the next page can show its state
 * and id.
 */
import type { NativePage } from '../host/native_pages';
import { openPage } from '../host/pages';
import { addPrinter, type Printer, peripheralType, printers, statusText } from '../shop/devices/printers';
import { NativeModal } from '../view/native_modal';
import style from '../view/native_modal.module.css';
import { nativePage } from './native_page';

/** What can be held in front of the camera, and the model that it is. */
const found: Record<string, Partial<Printer> & { model: string }> = {
  云打印机: { name: '云小票机', model: 'FP-58W' },
  '云打印机（曾绑定过规则）': { name: '旧云小票机', model: 'FP-80W', formerRuleIds: [7011, 7021] },
  标签打印机: { name: '云标签机', model: 'FP-T40', isTagPrinter: true },
};

/**
 * Keys that are whole numbers come out of `Object.entries` in rising order, so 500 is shown first
 * although it is written last.
 */
const failures = {
  246001030: '无法识别打印机型号',
  246001031: '暂不支持该型号的打印机',
  246001032: '该打印机已经添加',
  500: '照片不清晰，请重新拍照',
};

function PhotoPage({ page: { close } }: { page: NativePage }) {
  // `model` is held back from the new printer and goes only to the success page.
  const add = ({ model, name = '', ...printer }: (typeof found)[string]) => {
    // Numbered by the count of printers so far: with three in the shop, the next is CLOUD-4.
    const equipmentNumber = `CLOUD-${printers.rows.length + 1}`;
    const added = addPrinter({ ...printer, name, equipmentNumber });
    close();
    void openPage('//device/hd/ai_add_print_succeed', {
      printerName: name,
      model,
      statusDesc: statusText(added),
      peripheralType: peripheralType(added),
      isSucceed: true,
      printId: added.id,
    });
  };
  const fail = (code: string, message: string) => {
    close();
    // Object keys are text, so the code is made a number again.
    void openPage('//device/hd/ai_add_print_error', { code: Number(code), message });
  };
  return (
    <NativeModal title="拍照添加打印机" close={close}>
      <p>镜头前是：</p>
      <ul className={style.rows}>
        {Object.entries(found).map(([title, printer]) => (
          <li key={title}>
            <button type="button" onClick={() => add(printer)}>
              {title}
            </button>
          </li>
        ))}
        {Object.entries(failures).map(([code, message]) => (
          <li key={code}>
            <button type="button" onClick={() => fail(code, message)}>
              {message}
            </button>
          </li>
        ))}
      </ul>
    </NativeModal>
  );
}

export default nativePage('//device/pad_take_photo_add_printer', (page) => <PhotoPage page={page} />);
