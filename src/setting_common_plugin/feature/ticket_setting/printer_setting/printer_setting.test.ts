/*
 * Checks which ids the printer settings page passes on when it renames a printer or changes its
 * paper size. The actions are dispatched on a page started against a demo host, and the recorded
 * calls are compared with the arguments it was opened with.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { PrinterSettingPage } from './printer_setting_page';
import { PrinterSettingAction } from './printer_setting_state';

const RENAME = 'korvex.iot.arena.peripheral.saveorupdate/1.0.0';
const HOST = 'retail_printer_setting_channel';

it('tells server and host nothing of a printer that the host has not said itself', async () => {
  const counter = demoHost();
  const page = startPage(PrinterSettingPage, { equipmentNumber: 'NET-58-0002', printerType: '58mm' });
  await page.dispatch(PrinterSettingAction.updateDeviceName('冷菜间'));
  const known = { name: '冷菜间', equipment_number: 'NET-58-0002' };
  // Compared as a whole, so an id made up for a missing argument would fail the test.
  expect(await counter.sent(RENAME)).toEqual([{ ...known, biz_product_type: 1 }]);
  expect(await counter.sent(`${HOST}/save_local_printer`)).toEqual([known]);

  // Without a cloudInfoId the state holds 0, which needPrinter turns away: a toast, no call, and
  // the size stays at the 58mm that printerType gave.
  await page.dispatch(PrinterSettingAction.changeSize('80mm'));
  expect(await counter.toasts()).toEqual(['打印机ID不存在']);
  expect(await counter.sent(`${HOST}/setting_printer_size`)).toEqual([]);
  expect(page.state.size).toBe('58mm');
});

it('names a printer with all digits of its ids', async () => {
  const counter = demoHost();
  // This is 2^53 + 1, the first whole number that a double cannot hold. As a plain number it would
  // be rounded to one ending in 992, so it has to stay a bigint all the way.
  const long = 9_007_199_254_740_993n;
  const args = { equipmentNumber: 'NET-58-0002', cloudInfoId: long, secondaryUnitId: long };
  const page = startPage(PrinterSettingPage, args);
  await page.dispatch(PrinterSettingAction.changeSize('80mm'));
  await page.dispatch(PrinterSettingAction.updateDeviceName('冷菜间'));
  expect(await counter.sent(`${HOST}/setting_printer_size`)).toEqual([
    { selectItem: '80mm', deviceId: long },
  ]);
  expect(await counter.sent(RENAME)).toMatchObject([{ secondary_unit_id: long }]);
});
