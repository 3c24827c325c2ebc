/*
 * Answers two requests of the shop's printers: saving a printer's settings with its links to print
 * rules, and printing the stock of chosen goods. Each looks the printer up by id in the shared
 * records and checks the request before it changes or prints anything. A save writes onto the
 * record itself, so later requests about that printer see the new settings.
 */
import { print } from '../../host/printer';
import { offlineIdOf, spusOf } from '../goods/item_ids';
import { kindsOf } from '../goods/kinds';
import { currentStore } from '../organisation/stores';
import { refuse, serverApis } from '../shop';
import { nameOf } from '../stock/goods';
import { stockOf } from '../stock/stock_of';
import { amountText } from '../stock/texts';
import { linkRules } from './print_rules';
import { printers } from './printers';

/** The entries of "{paper_type: 4, print_direction: 2, gap: 3}"; those of a receipt printer are null. */
const readExtraInfo = (text: string) =>
  Object.fromEntries(
    [...text.matchAll(/(\w+): (\d+)/g)].map(([, key, value]) => [key, Number(value)]),
  ) as Record<string, number>;

const MOST_GOODS = 50;

export default serverApis({
  'korvex.retail.peripheral.operate.saveandlink/1.0.0': (request) => {
    const printer = printers.get(request.peripheral_id);
    const isTagPrinter = request.peripheral_type_id === 1001;
    if (!request.equipment_type_id) refuse(400, '请选择打印品牌');
    // An entry without digits leaves no key behind: "{paper_type: null, gap: 3}" gives just gap 3,
    // so paper_type is undefined here. That is what the next check relies on.
    const { paper_type, gap, print_direction } = readExtraInfo(request.extra_info);
    if (isTagPrinter && paper_type === undefined) refuse(400, '缺少标签纸设置');
    // A request without a print size keeps the old width, and a receipt printer keeps its old
    // label paper, as its entries would be undefined.
    Object.assign(printer, {
      name: request.name,
      equipmentTypeId: request.equipment_type_id,
      isTagPrinter,
      paperWidth: request.print_size ?? printer.paperWidth,
      labelPaper: isTagPrinter
        ? { paperType: paper_type, gap, direction: print_direction }
        : printer.labelPaper,
    });
    linkRules(printer.id, request.link_rule_ids, [1, 2, 3, 4]);
    return true;
  },

  /** False while the printer is off. */
  'korvex.retail.print.operate.goodsstock/1.0.0': ({ item_ids, sub_lpn_ids, device_id }) => {
    const printer = printers.get(device_id);
    if (item_ids.length > MOST_GOODS) refuse(400, `商品数量不能大于${MOST_GOODS}`);
    if (!printer.connected) return false;
    // Without a store in the request, the stock is that of the current store.
    const store = sub_lpn_ids[0] ?? currentStore().id;
    // The limit above counts goods, while each kind of a goods gets a line of its own here, so the
    // slip can be longer than 50 lines.
    const asked = spusOf(item_ids, offlineIdOf).flatMap(kindsOf);
    print('商品库存', [
      ['打印机', printer.name],
      ...asked.map((good) => [nameOf(good), `${amountText(stockOf(store, good.id))}${good.unit}`] as const),
    ]);
    return true;
  },
});
