import { useRef, useState } from 'preact/compat';
import { useScanListener } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { KQSearchInputWidget } from '@/common_plugin/widget/ui_kits/kq_search_input_widget';
import { hideSoftKeyboard, TextEditingController } from '@/toolkit/text';
import style from './search_bar.module.css';

interface Props {
  /** What is searched for. */
  search?: TextEditingController;
  /** Whoever scans a ticket wants that order, whatever else the list is restricted to. */
  onSubmitted: (text: string, isScanned: boolean) => unknown;
}

/** Searches for what is typed or scanned. */
export function KQTradeListSearchBar({ search, onSubmitted }: Props) {
  const [controller] = useState(() => search ?? new TextEditingController());
  const bar = useRef<HTMLDivElement>(null);
  useScanListener(bar, (code) => {
    controller.text = code ?? '';
    hideSoftKeyboard();
    void onSubmitted(controller.text, controller.text !== '');
  });
  return (
    <div ref={bar} className={style.bar}>
      <KQSearchInputWidget
        placeholder="搜索订单号/商品名称/收货人姓名/手机号"
        textEditingController={controller}
        inputSubmitted={(text) => onSubmitted(text, false)}
        clickCancel={() => onSubmitted('', false)}
      />
    </div>
  );
}
