/*
 * Lets the clerk pick one of the given printers and print on it. It closes on cancel or once
 * onPrint answers true; after false it stays open with the same choice.
 */
import { useState } from 'preact/compat';
import { KQButton, KQCheckCell } from '@/qelkitplugins_ui';
import type { Id } from '@/toolkit/model';
import type { PrintDeviceItemModel } from '../../common/model/print_device_item_model';
import style from './printer_list_dialog.module.css';

interface Props {
  printers: readonly PrintDeviceItemModel[];
  /** Whether it has worked; else the dialog stays, for another try or another printer. */
  onPrint: (printerId: Id) => Promise<boolean>;
  close: () => void;
}

export function PrinterListDialog({ printers, onPrint, close }: Props) {
  // The first printer is chosen at the start. An empty list gives undefined, and then a press on
  // print does nothing.
  const [printerId, setPrinterId] = useState(printers[0]?.id);
  const print = async () => {
    // Tested against undefined, so that an id of 0 would still count as a choice.
    if (printerId !== undefined && (await onPrint(printerId))) close();
  };
  return (
    <section className={style.dialog}>
      <h2>打印设备</h2>
      <div className={style.printers}>
        {printers.map(({ id, name }) => (
          <KQCheckCell
            key={id}
            style="leftRadio"
            title={name}
            isSelected={id === printerId}
            onChanged={() => setPrinterId(id)}
          />
        ))}
      </div>
      <footer>
        <KQButton title="取消" size="large" type="minor" expanded onPressed={close} />
        <KQButton title="打印" size="large" type="fill" expanded onPressed={print} />
      </footer>
    </section>
  );
}
