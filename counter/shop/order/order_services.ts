/*
 * Registers order settings and answers calls about processing, relations and the printing of
 * separate tickets. Stores and warehouses go through one helper that filters them by state, pages
 * and shapes them, whether all are asked for or only the stores other than the sending one.
 * Printing takes the ticked lines of an order and splits them into tickets as asked; a call of its
 * own tells whether a print rule covers such tickets.
 */
import { PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { print } from '../../host/printer';
import { setting } from '../../host/settings';
import { printRules } from '../devices/print_rules';
import { stores } from '../organisation/stores';
import { allWarehouses } from '../organisation/warehouses';
import { type Params, pageOf, serverApis } from '../shop';
import { orderByNo } from './order_details';

const processes = setting({ name: 'processSetting', title: '商品加工', domain: '订单', initial: true });

setting({
  name: 'trade_user_privacy_info_display',
  title: '买家信息明文展示',
  domain: '订单',
  initial: '0',
  choices: [
    ['0', '否'],
    ['1', '是'],
  ],
});
setting({
  name: 'sub_online_stock_model',
  title: '网店库存模式',
  domain: '订单',
  initial: '1',
  choices: [
    ['1', '独立库存'],
    ['2', '总部门店库存'],
    ['3', '线下门店或仓库库存'],
  ],
});

/** The state of a store by its id; a warehouse is open or it isn't. */
const statusOf = ({ id, isOpen }: { id: number; isOpen: boolean }) =>
  stores.find(id)?.status ?? (isOpen ? 'valid' : 'close');

function shopsOf(shops: readonly ReturnType<typeof allWarehouses>[number][], params: Params) {
  const { store_statuses: statuses } = params;
  // Without statuses every shop passes, but an empty list lets none through.
  const found = shops.filter((shop) => !statuses || statuses.includes(statusOf(shop)));
  return pageOf(found, params, (shop) => ({
    name: shop.name,
    id: shop.id,
    warehouse_id: shop.id,
    store_status: statusOf(shop),
    org_category: shop.type === 2 ? 'store' : 'warehouse',
  }));
}

export default serverApis({
  'korvex.retail.ofc.dispatcher.query.processsettingconfig/1.0.0': () => ({
    status: processes.value ? 1 : 0,
  }),

  'korvex.retail.ofc.dispatcher.list.processshop/1.0.0': (params) =>
    shopsOf(
      allWarehouses().filter(({ type, id }) => type === 2 && id !== params.send_lpn_id),
      params,
    ),

  'korvex.retail.trade.warehouse.query/1.0.0': (params) => shopsOf(allWarehouses(), params),

  'korvex.scrm.order.relation.update/1.0.0': ({ order_no, relation_list }) => {
    const order = orderByNo(order_no);
    // Relations are only added, and the Set removes doubles: [1, 2] with [2, 3] becomes [1, 2, 3].
    order.relationIds = [...new Set([...(order.relationIds ?? []), ...relation_list])];
    return true;
  },

  /** One ticket for all ticked lines, or one for each. */
  'korvex.retail.printer.api.service.print/1.0.0': ({ bill_no, item_id_list, split_print_type }) => {
    // Line ids are bigints too long for a number to hold exactly, so they are compared as text.
    const lines = orderByNo(bill_no).lines.filter(({ id }) => item_id_list.includes(String(id)));
    // Three ticked lines make three tickets with type 2, otherwise one ticket of three. If no line
    // matches, the second way still prints a ticket with just the order number.
    const tickets = split_print_type.includes(2) ? lines.map((line) => [line]) : [lines];
    for (const ticket of tickets)
      print('分单小票', [['订单编号', bill_no], ...ticket.map(({ name }) => name)]);
    return true;
  },

  'korvex.retail.peripheral.query.devicerule/1.0.0': () => {
    // One rule with this template is enough; without any rules the answer is false.
    const isReady = printRules.rows.some(({ printTemplates }) =>
      printTemplates.includes(PrintSceneEnum.separateSub.scene),
    );
    return { is_success: isReady, print_tips: isReady ? '打印指令已推送' : '请先设置分单打印规则' };
  },
});
