import { useRef, useState } from 'preact/compat';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { useScanListener } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { CupertinoTextField, KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import { TextEditingController } from '@/toolkit/text';
import { StockUtils } from '../../utils/stock_utils';
import style from './qel_input_scan_widget.module.css';

interface Props {
  hintText: string;
  initialText?: string | null;
  /** Gets what was typed, once it is submitted. */
  onSubmit: (text: string) => void;
  /** Gets a scanned code, cut to the shop's length. */
  onScanResult: (code: string) => void;
}

/** A field for the name or barcode of goods, which also takes what is scanned while its page is on top. */
export function QelInputScanWidget({ hintText, initialText, onSubmit, onScanResult }: Props) {
  const box = useRef<HTMLDivElement>(null);
  const [controller] = useState(() => new TextEditingController(initialText ?? ''));
  // A code that is scanned before the host has answered waits for the length.
  const [cutLength] = useState(() => RetailAccount.getBarcodeSubstringIndex());
  useScanListener(box, async (code) => {
    controller.text = StockUtils.cutCodeIfNeeded(code ?? '', await cutLength);
    onScanResult(controller.text);
  });
  const press = usePress(() => controller.clear());
  return (
    <div ref={box} className={style.box}>
      <CupertinoTextField
        controller={controller}
        className={style.field}
        placeholder={hintText}
        onSubmitted={onSubmit}
      />
      <button type="button" className={style.clear} aria-label="清空" {...press}>
        <KQIcon icon={KQIcons.clear} size={20} />
      </button>
    </div>
  );
}
