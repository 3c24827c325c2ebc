/*
 * Leads to a device in two steps: cards for the common printers, then the paper widths for the one
 * picked. Whether a printer is held in state decides which step is shown, and the finished device
 * goes to onChoose.
 */
import { useState } from 'preact/compat';
import { KQButton, KQCheckCell } from '@/qelkitplugins_ui';
import { DevicePicture } from '../../common/widget/device_picture';
import style from './add_device.module.css';
import { commonPrinters, type Device } from './device_catalogue';
import { type PaperSize, pagerTypes } from './printer_type';

/**
 * Taken from pagerTypes, so a width added there is offered here too. The cast is needed because
 * Object.keys returns plain strings.
 */
const sizes = Object.keys(pagerTypes) as PaperSize[];

/** For printers of other makers: first how they are connected, then their paper. */
export function FilterCommonPrinter({ onChoose }: { onChoose: (printer: Device) => void }) {
  const [printer, setPrinter] = useState<Device | null>(null);
  const [size, setSize] = useState<PaperSize>('58mm');
  // The hooks must stay above this early return, so that both steps call them in the same order.
  if (!printer)
    return (
      <div className={style.common}>
        {commonPrinters.map((one) => (
          <section key={one.title} className={style.device}>
            <h2>{one.title}</h2>
            <p>58mm/80mm打印机</p>
            <DevicePicture kind={one.picture} width={120} />
            <KQButton
              title="去设置"
              size="normal"
              type="ghost"
              width={150}
              onPressed={() => setPrinter(one)}
            />
          </section>
        ))}
      </div>
    );
  // The component stays mounted between the steps, so the size is reset by hand; otherwise 80mm
  // picked for one printer would still be selected for the next.
  const goBack = () => {
    setPrinter(null);
    setSize('58mm');
  };
  // Connecting passes on a copy, so the shared entry in commonPrinters keeps its pagerType of 16
  // when 80mm sends 24.
  return (
    <div className={style.sizes}>
      <h2>请选择{printer.title}尺寸</h2>
      {sizes.map((one) => (
        <KQCheckCell
          key={one}
          style="leftRadio"
          title={one}
          isSelected={one === size}
          onChanged={() => setSize(one)}
        />
      ))}
      <footer>
        <KQButton title="返回" size="large" type="ghost" width={150} onPressed={goBack} />
        <KQButton
          title="连接"
          size="large"
          type="fill"
          width={150}
          onPressed={() => onChoose({ ...printer, pagerType: pagerTypes[size] })}
        />
      </footer>
    </div>
  );
}
