import { useKept } from '../host/kept';
import { printers } from '../shop/devices/printers';
import { Switch } from '../view/controls';
import { panelSection } from './section';

/** The printers that the tablet knows; one that is not connected prints nothing. */
const PrinterDevices = () =>
  useKept(printers.kept).map((printer) => (
    <Switch
      key={printer.id}
      title={`${printer.name} ${printer.paperWidth}mm`}
      on={printer.connected}
      onChange={(connected) => {
        printer.connected = connected;
        printers.kept.save();
      }}
    />
  ));

export default panelSection({ title: '打印设备', order: 56, open: false, View: PrinterDevices });
