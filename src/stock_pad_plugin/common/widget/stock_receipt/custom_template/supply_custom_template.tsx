/*
 * Shows a switch for each column of a template and hands the columns that are on to `onSave`. The
 * switches change only the component's own state, so cancelling drops them. Saving passes the
 * visible columns in their old order and leaves it to `onSave` to close the page.
 */
import { useRef, useState } from 'preact/compat';
import { KQButton, KQSwitchCell } from '@/qelkitplugins_ui';
import type {
  StockTemplateItem,
  StockTemplateResponse,
} from '@/stock_common_plugin/feature/stock_template/model/stock_template';
import { closePage, keepOpen } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import { ReceiptPopup } from '../popup/receipt_popup';
import style from './custom_template.module.css';

interface Props {
  template: StockTemplateResponse;
  /** Saves the columns that the clerk wants to see; the others are left out. */
  onSave: (shown: StockTemplateItem[]) => unknown;
}

/** The page on which a clerk says which columns the form of an order shows. */
export function SupplyCustomTemplate({ template, onSave }: Props) {
  // Only the first `template.list` counts: a later one doesn't replace what has been switched
  // here.
  const [columns, setColumns] = useState(template.list);
  const page = useRef<HTMLDivElement>(null);
  const close = () => closePage(page.current);
  // `isOpen` is the opposite of the stored `isHide`. A tap on a hidden column passes its `isHide`,
  // true, as `isOpen`, which stores `isHide: false` and so shows the column.
  const show = (key: string, isOpen: boolean) => {
    // From the first switch on there is something to lose by closing.
    keepOpen(page.current);
    setColumns((now) =>
      now.map((column) => (column.configKey === key ? copyWith(column, { isHide: !isOpen }) : column)),
    );
  };
  return (
    <ReceiptPopup
      title="自定义列设置"
      onClose={close}
      bottom={
        <div className={style.buttons}>
          <KQButton title="取消" size="large" type="ghost" onPressed={close} />
          <KQButton
            title="保存"
            size="large"
            type="fill"
            onPressed={() => onSave(columns.filter(({ isHide }) => !isHide))}
          />
        </div>
      }
    >
      <div ref={page} className={style.columns}>
        <h2>表头</h2>
        <p>开启后将在表格内展示相关列的信息</p>
        {columns.map(({ configKey, name, isHide, canEdit }) => (
          <KQSwitchCell
            key={configKey}
            title={name}
            value={!isHide}
            disabled={!canEdit}
            onTap={() => show(configKey, isHide)}
            onChanged={(isOpen) => show(configKey, isOpen)}
          />
        ))}
      </div>
    </ReceiptPopup>
  );
}
