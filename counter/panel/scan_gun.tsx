import { scanCode } from '../host/hardware';
import { goods } from '../shop/goods/goods';
import { Sender } from '../view/controls';
import { panelSection } from './section';

const samples = () => goods.rows.slice(0, 6).map(({ barcode, name }) => [barcode, name] as const);

export default panelSection({
  title: '扫码枪',
  order: 10,
  View: () => (
    <Sender label="条码" button="扫码" initial={samples()[0]?.[0]} samples={samples()} send={scanCode} />
  ),
});
