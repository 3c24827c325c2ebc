/*
 * Checks the device catalogue and the ways in which its devices are connected: what each brand
 * lists and in which order, which route opens with which arguments, and what the network way sends
 * to its channel. The demo host records the calls that are compared.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { connectDevice } from './connect_device';
import { commonPrinters, type Device, deviceCatalogue, devicesOf } from './device_catalogue';

it.each([
  ['gprinter', ['GPrinterTag', '汉印标签机', 'GPrinter58']],
  ['sprt', ['SPRT58', 'SPRT80', 'SP-TL21', 'SPRT 网口打印机']],
  ['xinye', ['芯烨云打印机', '芯烨云标签机', '芯烨 58mm', '芯烨 XP-N160II']],
  ['epson_network', ['EPSON TM-T83III']],
  ['ym', ['映美云 58mm', '映美云 80mm', '映美CLP-180标签 80mm']],
] as const)('%s makes %j', (brand, names) => {
  expect(devicesOf(brand).map(({ printerName }) => printerName)).toEqual(names);
});

const NETWORK = 'retail_printer_setting_channel/jump_network_connect_page';
/**
 * The cast hides the undefined that `find` gives for an unknown name, so a misspelt name shows
 * only where the device is used.
 */
const named = (name: string) =>
  [...deviceCatalogue, ...commonPrinters].find(({ printerName }) => printerName === name) as Device;

it.each([
  ['GPrinter58', '//device/connect_bt', { type: 94, pagerType: 16, blueToothFilter: true, source: 'vantu' }],
  ['芯烨云标签机', '//device/printer/add', { xinyeCloud: true }],
  ['映美云 58mm', '//device/setting/wifi/course', { deviceType: 0, btConnect: false, hintContent: null }],
])('%s is connected by %s', async (name, route, args) => {
  const counter = demoHost();
  // Not awaited, as the test needs only the call that opens the page and not how the page ends.
  void connectDevice(null, named(name));
  const opened = (await counter.calls()).map((call) => call.args);
  expect(opened).toContainEqual({
    name: route,
    args: expect.objectContaining({ printerName: name, ...args }),
  });
});

it.each([
  ['芯烨 XP-N160II', {}, { type: 103, pagerType: 16 }],
  ['通用网口打印机', { pagerType: 24 }, { type: 199, pagerType: 24 }],
])('%s is connected over the network', async (name, change, args) => {
  const counter = demoHost();
  // The change is laid over the catalogue's entry, so the second case sends 24 whatever
  // `pagerType` the entry has.
  await connectDevice(null, { ...named(name), ...change });
  expect(await counter.sent(NETWORK)).toEqual([
    { printerName: name, source: 'vantu', printerType: 0, ...args },
  ]);
});
