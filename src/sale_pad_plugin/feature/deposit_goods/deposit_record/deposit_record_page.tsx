/*
 * Shows what one customer has brought and taken out of one good, under a header with a back
 * button. Good and customer both come in as page arguments; only the customer is used to ask for
 * records, while the good fills the head. The balance is the one the customer came with, and
 * loading records doesn't change it.
 */
import { useRef } from 'preact/compat';
import { LoadedView, loadsPages } from '@/common_plugin/load';
import { usePress } from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import { closePage } from '@/toolkit/page_container';
import { page, type ViewProps } from '@/toolkit/page_store';
import type { DepositCustomer } from '../model/deposit_customer';
import type { DepositGoodsItems } from '../model/deposit_list_goods';
import { StockDepositService } from '../service/stock_deposit_service';
import style from './deposit_record.module.css';
import { DepositRecordDetail } from './deposit_record_detail';
import { DepositRecordRow } from './deposit_record_row';

const records = loadsPages('records', {
  ask: (_, customer: DepositCustomer, pageNo) =>
    StockDepositService.requestOperatingRecordListData(customer, pageNo),
  // The quantity carries its sign, so bringing and taking out the same amount under one serial
  // number and time still give two keys.
  keyOf: ({ serialNo, operatedAtDesc, operateNumString }) =>
    `${serialNo} ${operatedAtDesc} ${operateNumString}`,
});

class DepositRecordState {
  records;

  constructor(
    readonly goods: DepositGoodsItems,
    readonly customer: DepositCustomer,
  ) {
    // The customer given here is what ask receives with each page number.
    this.records = records.initial(customer);
  }
}

const DepositRecordView = ({ state, dispatch }: ViewProps<DepositRecordState>) => (
  <div className={style.panel}>
    <header className={style.title}>
      <Back />
      <h2>存取记录</h2>
    </header>
    <DepositRecordDetail goods={state.goods} balance={state.customer.balance} />
    <div className={style.records}>
      <LoadedView of={state.records} dispatch={dispatch}>
        {(rows) => (
          <LongList
            rowHeight={80}
            rows={rowsOf(rows, records.keyOf, (record) => <DepositRecordRow record={record} />)}
          />
        )}
      </LoadedView>
    </div>
  </div>
);

/**
 * The ref is read at the press, not while rendering, because the button doesn't exist yet during
 * the first render.
 */
function Back() {
  const button = useRef<HTMLButtonElement>(null);
  return (
    <button ref={button} type="button" className={style.back} {...usePress(() => closePage(button.current))}>
      返回
    </button>
  );
}

/** What one customer has brought and taken out of a good. */
export const DepositRecordPage = page({
  initState: ({ args }) =>
    new DepositRecordState(args.goods as DepositGoodsItems, args.customer as DepositCustomer),
  view: DepositRecordView,
  loads: [records],
});
