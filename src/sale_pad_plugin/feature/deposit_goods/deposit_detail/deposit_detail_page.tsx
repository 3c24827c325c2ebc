/*
 * Shows one good and, below it, a paged list of the customers who have left some of it. The good
 * comes in as a page argument, stays in the state and is also what the customers are asked for. A
 * press on a row dispatches showRecords with that customer; the effect then opens the record page
 * in a dialog, taking the good from the state and the customer from the action.
 */
import { LoadedView, loadsPages } from '@/common_plugin/load';
import { showGeneralDialog } from '@/qelkitplugins_ui';
import { writeJson } from '@/toolkit/host_link';
import { LongList, rowsOf } from '@/toolkit/long_list';
import { actionTypes, effectTable, PageView, page, payload, type ViewProps } from '@/toolkit/page_store';
import { DepositRecordPage } from '../deposit_record/deposit_record_page';
import type { DepositCustomer } from '../model/deposit_customer';
import type { DepositGoodsItems } from '../model/deposit_list_goods';
import { StockDepositService } from '../service/stock_deposit_service';
import { DepositCustomerRow } from './deposit_customer_row';
import style from './deposit_detail.module.css';
import { DepositGoodsDetail } from './deposit_goods_detail';

/**
 * The key is an array written as JSON, so a missing id keeps its place and can't be confused with
 * the value next to it. The list below uses the same keyOf for its rows.
 */
const customers = loadsPages('customers', {
  ask: (_, goods: DepositGoodsItems, pageNo) => StockDepositService.requestCustomerListaData(goods, pageNo),
  // Not every customer has an id, and one may have left the same good twice.
  keyOf: ({ customerId, storageGoodsInfo, customerPhone, customerName }) =>
    writeJson([customerId, storageGoodsInfo?.snapshotId, customerPhone, customerName]),
});

class DepositDetailState {
  customers;

  /**
   * Inside the constructor the bare name is the load declared above, not the field; the good given
   * to it reaches ask with each page number.
   */
  constructor(readonly goods: DepositGoodsItems) {
    this.customers = customers.initial(goods);
  }
}

const DepositDetailAction = actionTypes('DepositDetailAction', { showRecords: payload<DepositCustomer>() });

const DepositDetailView = ({ state, dispatch }: ViewProps<DepositDetailState>) => (
  <div className={style.page}>
    <DepositGoodsDetail goods={state.goods} />
    <section className={style.customers}>
      <header className={style.head}>
        <span>手机号</span>
        <span>客户</span>
        <span>可取数量/{state.goods.unit}</span>
        <span>操作</span>
      </header>
      <div className={style.rows}>
        <LoadedView of={state.customers} dispatch={dispatch}>
          {(rows) => (
            <LongList
              rowHeight={51}
              rows={rowsOf(rows, customers.keyOf, (customer) => (
                <DepositCustomerRow
                  customer={customer}
                  onRecords={() => dispatch(DepositDetailAction.showRecords(customer))}
                />
              ))}
            />
          )}
        </LoadedView>
      </div>
    </section>
  </div>
);

/** A good that was left in the store, and by whom. */
export const DepositDetailPage = page({
  // The cast checks nothing, so whoever opens this page has to pass a good under this name.
  initState: ({ args }) => new DepositDetailState(args.goods as DepositGoodsItems),
  view: DepositDetailView,
  loads: [customers],
  effects: effectTable<DepositDetailState>().on(
    DepositDetailAction.showRecords,
    ({ anchor, state: { goods } }, customer) =>
      showGeneralDialog(anchor, () => <PageView page={DepositRecordPage} args={{ goods, customer }} />, {
        dismissible: true,
        label: '存取记录',
      }),
  ),
});
