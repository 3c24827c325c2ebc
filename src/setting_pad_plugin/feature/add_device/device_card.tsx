/*
 * Shows one catalogue device as a list item with its title, model, paper size and picture. Its
 * connect button hands the whole device to connectDevice, and a device with a product also gets a
 * button that opens the product's web page through the host channel.
 */
import { useRef } from 'preact/compat';
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { webPages } from '@/common_plugin/utils/web_pages';
import { KQButton, KQTag } from '@/qelkitplugins_ui';
import { DevicePicture } from '../../common/widget/device_picture';
import style from './add_device.module.css';
import { connectDevice } from './connect_device';
import type { Device } from './device_catalogue';

const white = { color: 'var(--kq-white)', fontSize: 12 };

/** A device of the catalogue, to buy or to connect. */
export function DeviceCard({ device }: { device: Device }) {
  // Filled when the list item is mounted, so it is set by the time a press hands it to
  // connectDevice.
  const card = useRef<HTMLLIElement>(null);
  // A missing size is dropped from the model line, so SP-POS887 stands there without a trailing
  // slash.
  const { title, modelCode, size, way, picture, isRecommend, product } = device;
  // Decides the button's label and nothing else: 'usb' and 'network' read 去设置, the other ways 连接.
  const needsSetup = way === 'usb' || way === 'network';
  return (
    <li ref={card} className={style.device}>
      <h2>
        {isRecommend && <KQTag type="small" text="推荐" backgroundColor="var(--kq-blue)" textStyle={white} />}
        <span>{title}</span>
      </h2>
      <p>{[modelCode, size && `${size}打印机`].filter(Boolean).join('/')}</p>
      <DevicePicture kind={picture} width={150} />
      <footer>
        {product && (
          <KQButton
            title="购买"
            size="normal"
            type="ghost"
            expanded
            onPressed={() =>
              RetailPrinterSettingChannel.openWebPage(webPages.hardwareProduct(product), '硬件购买')
            }
          />
        )}
        <KQButton
          title={needsSetup ? '去设置' : '连接'}
          size="normal"
          type="ghost"
          expanded
          onPressed={() => connectDevice(card.current, device)}
        />
      </footer>
    </li>
  );
}
