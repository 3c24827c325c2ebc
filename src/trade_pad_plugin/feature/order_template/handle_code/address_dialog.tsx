/*
 * Shows in a dialog how an order's receiver was changed, one entry for each change, with its time,
 * who made it and the data that belong to it.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import type { Anchor } from '@/toolkit/page_container';
import type { AddressList } from '@/trade_common_plugin/feature/order/model/address/address_list';
import style from './address_dialog.module.css';
import { showDetailDialog } from './detail_dialog';

/**
 * The region keeps its three places even when parts are missing: a province and a district without
 * a city give "province/-/district", and no address at all gives "-/-/-". The other values may be
 * missing here; Change puts a dash in their place.
 */
const linesOf = ({ receiverName, receiverTel, address }: AddressList) => [
  ['收货人', receiverName],
  ['手机号', receiverTel],
  ['所在地址', [address?.province, address?.city, address?.district].map((part) => part ?? '-').join('/')],
  ['详细地址', address?.detail],
];

/**
 * Any role other than seller is shown as the buyer.
 */
const Change = ({ change }: { change: AddressList }) => (
  <li>
    <header>
      <span>{DateFormatUtils.toDateAndTime(change.modifiedAt)}</span>
      <span>操作人 : {change.role === 'seller' ? '店铺员工' : '买家'}</span>
    </header>
    <dl>
      {linesOf(change).map(([title, content]) => (
        <div key={title}>
          <dt>{title}</dt>
          <dd>{content ?? '-'}</dd>
        </div>
      ))}
    </dl>
  </li>
);

/** The addresses that an order was to go to. */
export const showAddressDialog = (anchor: Anchor, changes: readonly AddressList[]) =>
  showDetailDialog(anchor, {
    title: '收货人信息变更记录',
    width: 400,
    height: changes.length === 1 ? 260 : 497,
    content: (
      <ul className={style.changes}>
        {changes.map((change, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two may have been made at the same time
          <Change key={index} change={change} />
        ))}
      </ul>
    ),
  });
