/*
 * Puts a code in front of the demo camera: up to three listed goods are offered as samples, and
 * the code sent goes straight to showToCamera.
 */
import { showToCamera } from '../host/camera';
import { listedGoods, nameOf } from '../shop/stock/goods';
import { Sender } from '../view/controls';
import { panelSection } from './section';

const samples = () =>
  listedGoods()
    .slice(0, 3)
    .map((good) => [good.barcode, nameOf(good)] as const);

export default panelSection({
  title: '摄像头',
  order: 15,
  open: false,
  View: () => (
    <Sender
      label="镜头前的码"
      button="对准"
      initial={samples()[0]?.[0]}
      samples={samples()}
      send={showToCamera}
    />
  ),
});
