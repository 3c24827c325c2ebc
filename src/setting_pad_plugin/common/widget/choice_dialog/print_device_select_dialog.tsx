/*
 * Lists printers with their number and status, and lets several be ticked. Only ids are held while
 * the dialog is open; finishing looks them up in `printers`, so the caller gets whole models in
 * the order of that list, not of the ticks.
 */
import { useState } from 'preact/compat';
import { KQCheckCell, KQEmptyView, showGeneralDialog } from '@/qelkitplugins_ui';
import type { Id } from '@/toolkit/model';
import type { Anchor, Layer } from '@/toolkit/page_container';
import type { PrintDeviceItemModel } from '../../model/print_device_item_model';
import { ChoiceFrame } from './choice_frame';
import style from './print_device_select_dialog.module.css';

interface Props {
  printers: readonly PrintDeviceItemModel[];
  chosenIds: readonly Id[];
}

/** The chosen printers; null when the dialog was left. */
export const showPrintDeviceSelectDialog = (anchor: Anchor, props: Props) =>
  showGeneralDialog<PrintDeviceItemModel[]>(
    anchor,
    (dialog) => <PrintDeviceSelectDialog {...props} dialog={dialog} />,
    { label: '选择打印设备' },
  );

function PrintDeviceSelectDialog({
  printers,
  chosenIds,
  dialog,
}: Props & { dialog: Layer<PrintDeviceItemModel[]> }) {
  // An id with no printer in the list stays here unseen and drops out on finishing: ids 4 and 9
  // with only printer 4 listed give one model.
  const [chosen, setChosen] = useState(chosenIds);
  const change = (id: Id, isChosen: boolean) =>
    setChosen(isChosen ? [...chosen, id] : chosen.filter((other) => other !== id));
  // Finishing with nothing ticked closes with an empty array, which callers must tell from null.
  // The status only marks a row and does not keep a printer from being ticked.
  return (
    <ChoiceFrame
      title="选择打印设备"
      onClose={() => dialog.close()}
      onFinish={() => dialog.close(printers.filter(({ id }) => chosen.includes(id)))}
    >
      {printers.length === 0 && <KQEmptyView assetType="search" title="暂无打印设备" />}
      {printers.map(({ id, name, equipmentNumber, statusDesc }) => (
        <div key={id} className={style.printer}>
          <KQCheckCell
            style="leftCheckBox"
            title={name}
            subtitle={equipmentNumber}
            isSelected={chosen.includes(id)}
            onChanged={(isChosen) => change(id, isChosen)}
          />
          <span className={style.status} data-online={statusDesc.includes('在线') || undefined}>
            {statusDesc}
          </span>
        </div>
      ))}
    </ChoiceFrame>
  );
}
