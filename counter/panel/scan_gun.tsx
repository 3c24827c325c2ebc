/*
 * Sends a barcode to the open page as the scan gun would. The samples are up to six listed goods,
 * then the standard goods marked as not on sale; the first of them fills the field.
 */
import { reachesPage, scanCode } from '../host/hardware';
import { standardGoods } from '../shop/goods/standard_goods';
import { listedGoods, nameOf } from '../shop/stock/goods';
import { Sender } from '../view/controls';
import { panelSection } from './section';

const samples = () => [
  ...listedGoods()
    .slice(0, 6)
    .map((good) => [good.barcode, nameOf(good)] as const),
  ...standardGoods.map(({ barcode, name }) => [barcode, `${name}（未在售）`] as const),
];

export default panelSection({
  title: '扫码枪',
  order: 10,
  View: () => (
    <Sender
      label="条码"
      button="扫码"
      initial={samples()[0]?.[0]}
      samples={samples()}
      send={(code) => reachesPage(() => scanCode(code))}
    />
  ),
});
