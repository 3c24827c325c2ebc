/*
 * Draws an order once LoadedView hands over the detail from state.detail: first the header and
 * rows, then a footer if there are operations. Nothing here changes the order itself. Taps leave
 * through dispatch, as eventHandle with the event string for the header and rows, and as operate
 * with the whole button for the footer.
 */
import { LoadedView } from '@/common_plugin/load';
import type { ViewProps } from '@/toolkit/page_store';
import type { OrderDetail } from '@/trade_common_plugin/feature/order/model/detail/order_detail';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import type { OrderDetailState } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_state';
import { bodyRowView } from './body_row_view';
import style from './order_template_view.module.css';
import { KQTradeDetailBottom } from './sections/kq_trade_detail_bottom';
import { KQTradeDetailHeader } from './sections/kq_trade_detail_header';

/** An order's detail in one column, and below it what can be done with the order. */
export const OrderTemplateView = ({ state, dispatch }: ViewProps<OrderDetailState>) => {
  const onEvent = (event: string | null) => dispatch(OrderDetailAction.eventHandle(event));
  return (
    <section className={style.page} aria-label="订单详情">
      <LoadedView of={state.detail} dispatch={dispatch}>
        {(detail) => (
          <>
            <Sections detail={detail} onEvent={onEvent} />
            {!!detail.operations?.length && (
              <KQTradeDetailBottom
                buttons={detail.operations}
                onPressed={(button) => dispatch(OrderDetailAction.operate(button))}
              />
            )}
          </>
        )}
      </LoadedView>
    </section>
  );
};

interface SectionsProps {
  detail: OrderDetail;
  onEvent: (event: string | null) => unknown;
}

/**
 * The sections are flattened into one list before the rows are drawn, so the index runs on across
 * their borders and stays unique as a key: after a section of 3 rows, the first row of the next
 * one gets key 3.
 */
const Sections = ({ detail: { header, body }, onEvent }: SectionsProps) => (
  <div className={style.sections}>
    {header && <KQTradeDetailHeader header={header} onEvent={onEvent} />}
    <div>{body.sections.flat().map((row, index) => bodyRowView(row, index, onEvent))}</div>
  </div>
);
