/*
 * Lists the devices of a brand as cards, and offers a way to printers that are not among them. The
 * brand is the only state: the label on the filter button and the list both follow from it on each
 * render. The link opens a popup of common printers, and a device chosen there is connected after
 * the popup has handed it back.
 */
import { useRef, useState } from 'preact/compat';
import { showChoicePopover } from '@/common_plugin/widget/choice_popover/show_choice_popover';
import { KQIcon, KQIcons, KQLinkButton, showModalPopup, usePress } from '@/qelkitplugins_ui';
import type { PageBuilder } from '@/toolkit/page_container';
import { SettingPage } from '../../common/widget/setting_page';
import style from './add_device.module.css';
import { connectDevice } from './connect_device';
import { DeviceCard } from './device_card';
import { type Device, devicesOf } from './device_catalogue';
import { FilterCommonPrinter } from './filter_common_printer';
import { brands, type PrinterType } from './printer_type';

/** All devices that the shop can connect, by brand. */
export const addDevicePage: PageBuilder = () => <AddDevicePage />;

function AddDevicePage() {
  // Null until a brand is chosen. The button finds its label by comparing with this value, so it
  // has a text at the start only if `brands` has an entry for null.
  const [brand, setBrand] = useState<PrinterType | null>(null);
  const page = useRef<HTMLDivElement>(null);
  const filter = async (anchor: Element) => {
    const choice = await showChoicePopover(anchor, {
      label: '品牌',
      choices: brands,
      textOf: ([, label]) => label,
      isChosen: ([type]) => type === brand,
    });
    // The check is on the pair and not on its type, so a pair whose type is null would still count
    // as a choice.
    if (choice) setBrand(choice[0]);
  };
  const addOther = async () => {
    // `popup.close` serves as `onChoose`, so choosing a device closes the popup and makes that
    // device the result.
    const device = await showModalPopup<Device>(
      page.current,
      (popup) => <FilterCommonPrinter onChoose={popup.close} />,
      {
        width: 400,
        height: 300,
      },
    );
    if (device) await connectDevice(page.current, device);
  };
  return (
    <SettingPage title="添加设备">
      <div ref={page}>
        <div className={style.filter}>
          <button type="button" className={style.brand} {...usePress((event) => filter(event.currentTarget))}>
            {brands.find(([type]) => type === brand)?.[1]}
            <KQIcon icon={KQIcons.down} size={16} />
          </button>
          <KQLinkButton text="未找到我的打印机型号" alignment="right" onPressed={addOther} />
        </div>
        <ul className={style.devices}>
          {devicesOf(brand).map((device) => (
            <DeviceCard key={device.printerName} device={device} />
          ))}
        </ul>
      </div>
    </SettingPage>
  );
}
