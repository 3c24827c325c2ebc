/*
 * Renders one customer as four cells, in the order of the detail page's column heads. A null
 * balance shows as 0, and the button only calls onRecords.
 */
import { usePress } from '@/qelkitplugins_ui';
import type { DepositCustomer } from '../model/deposit_customer';
import style from './deposit_detail.module.css';

interface Props {
  customer: DepositCustomer;
  onRecords: () => unknown;
}

export const DepositCustomerRow = ({ customer, onRecords }: Props) => (
  <div className={style.row}>
    <span>{customer.maskedPhone}</span>
    <span>{customer.customerName}</span>
    <span>{customer.balance ?? 0}</span>
    <button type="button" className={style.records} {...usePress(onRecords)}>
      存取记录
    </button>
  </div>
);
