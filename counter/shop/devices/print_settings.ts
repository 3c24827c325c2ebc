/*
 * Reads and changes a fixed set of printer settings, each a text under its key. Calls that deal in
 * numbers convert on the way in and out.
 */
import { records, refuse, serverApis } from '../shop';

/** Settings of the whole shop around its printers, as texts. */
const printSettings = records('print_settings', () => [
  { id: 1, key: 'create_peripheral_new_process_list', value: '1' },
  { id: 2, key: 'hang_order_receipt_auto_print', value: '0' },
  { id: 3, key: 'random_serial_no', value: '0' },
]);

const settingOf = (key: string) => printSettings.rows.find((one) => one.key === key);

function change(key: string, value: string) {
  // Only keys that exist can be changed; an unknown one is refused, not added.
  const setting = settingOf(key) ?? refuse(404, `没有设置 ${key}`);
  setting.value = value;
  return true;
}

export default serverApis({
  'korvex.retail.shop.global.config.query.one/2.0.0': ({ business, key }) => {
    // Settings of any other business are answered with null, just like an unknown key.
    const setting = business === 'PERIPHERAL' ? settingOf(key) : undefined;
    return setting ? { value: setting.value } : null;
  },
  'korvex.retail.shop.global.config.set/1.0.0': ({ key, value }) => change(key, value),
  'korvex.retail.shopsetting.get.randomserialno/1.0.0': () => ({
    status: Number(settingOf('random_serial_no')?.value),
  }),
  'korvex.retail.shopsetting.update.randomserialno/1.0.0': ({ status }) =>
    change('random_serial_no', String(status)),
});
