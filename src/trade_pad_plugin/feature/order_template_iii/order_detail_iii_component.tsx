/*
 * Lays out the page of an order or a delivery: navigation bar, one card for each section, and a
 * foot with the main operations. The bar and the foot stand outside LoadedView, so the page keeps
 * its title and its way back while there is no detail yet. State flows down to the rows, and what
 * the user does comes back through dispatch.
 */
import { LoadedView } from '@/common_plugin/load';
import { KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import type { Dispatch, ViewProps } from '@/toolkit/page_store';
import type { OrderDetail } from '@/trade_common_plugin/feature/order/model/detail/order_detail';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import type { OrderDetailState } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_state';
import style from './order_detail_iii_component.module.css';
import { BottomView } from './widget/bottom_view';
import { HeaderView } from './widget/header_view';
import { RightBtnWidget } from './widget/right_btn_widget';
import { SectionRow } from './widget/section_row';

/** An order's detail on cards, with what can be done with the order at the foot and at the top. */
export const OrderDetailIIIComponent = ({ state, dispatch }: ViewProps<OrderDetailState>) => {
  // Before the detail is there, value is undefined and the empty object makes all three undefined:
  // the bar then shows ownTitle, gets an empty list of operations, and there is no foot.
  const { title, operations, moreOperations } = state.detail.value ?? {};
  // Used when the detail has no title or an empty one. A fulfillNo in the state makes it a
  // delivery, otherwise it is an order.
  const ownTitle = state.fulfillNo ? '发货单详情' : '订单详情';
  return (
    <KQCupertinoPageScaffold
      backgroundColor="var(--kq-fill)"
      navigationBar={
        <KQNavigationBar
          title={title || ownTitle}
          hasBack
          showLeading={!state.isBesideList}
          trailingWidget={
            <RightBtnWidget
              operations={moreOperations ?? []}
              showPrintDiagnosis={state.showPrintDiagnosis}
              dispatch={dispatch}
            />
          }
        />
      }
      foot={!!operations?.length && <BottomView operations={operations} dispatch={dispatch} />}
    >
      <LoadedView of={state.detail} dispatch={dispatch}>
        {(detail) => <Sections detail={detail} state={state} dispatch={dispatch} />}
      </LoadedView>
    </KQCupertinoPageScaffold>
  );
};

/**
 * Beside the detail, the rows need the state and dispatch, so both are passed through here.
 */
interface SectionsProps {
  detail: OrderDetail;
  state: OrderDetailState;
  dispatch: Dispatch;
}

/**
 * Everything but the detail is gathered in page and spread into each row, so a prop added to
 * SectionsProps reaches SectionRow without further change. Unlike the rows, the header gets a
 * callback that takes the number of stars and turns it into an action.
 */
const Sections = ({ detail, ...page }: SectionsProps) => (
  <div className={style.sections}>
    <HeaderView header={detail.header} onMark={(stars) => page.dispatch(OrderDetailAction.addStar(stars))} />
    {detail.body.sections.map((rows, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the sections of an order have no names
      <section key={index} className={style.card}>
        {rows.map((row, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: nor have their rows
          <SectionRow key={at} row={row} {...page} />
        ))}
      </section>
    ))}
  </div>
);
