import { KQDialog, KQToast } from '@/qelkitplugins_ui';
import { readJson } from '@/toolkit/host_link';
import { list, shownListOf, text } from '@/toolkit/model';
import { AddressList } from '@/trade_common_plugin/feature/order/model/address/address_list';
import type { OrderOperation } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_page';
import { showAddressDialog } from './address_dialog';

const phones = list(text.required).required;
const changes = shownListOf(() => AddressList);

/** The telephone numbers of an order, one below the other. */
export const seeTel: OrderOperation = (_, { arr }) =>
  arr &&
  KQDialog.showNormalDialog(null, phones.read(readJson(arr), 'arr').filter(Boolean).join('\n'), [
    { title: '知道了' },
  ]);

/** Where the order was to go before, and who has changed that. */
export const historyAddress: OrderOperation = ({ anchor }, { list: of }) => {
  const found = of ? changes.read(readJson(of), 'list') : [];
  return found.length > 0
    ? showAddressDialog(anchor, found)
    : KQToast.show(anchor, '没有变更记录！', 'center');
};
