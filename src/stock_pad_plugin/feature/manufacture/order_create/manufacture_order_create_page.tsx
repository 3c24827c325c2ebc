/*
 * Serves as a page of its own for starting a manufacture order. It first loads the shop's settings
 * and opens an empty order from them, then shows the form for the order's header. Closing the form
 * either leaves the page or hands the header on to the editor.
 */
import { LoadedView, loads } from '@/common_plugin/load';
import { QelNavigator } from '@/qel_route_plugin';
import { KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import type { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import { closePage } from '@/toolkit/page_container';
import { actionTypes, effectTable, page, payload, type ViewProps } from '@/toolkit/page_store';
import { StockReceiptCreateWidget } from '../../../common/widget/stock_receipt/create';
import { OrderEditState } from '../../../common/widget/stock_receipt/edit_main';
import { ManufactureConvert } from '../order_edit/manufacture_convert';
import { queryManufactureShop, rememberType } from '../order_edit/manufacture_shop';
import { openManufacture } from '../order_edit/open_manufacture';
import { EDIT_ROUTE } from './create_manufacture';

/** A new order, once it is known what the last one was. */
const order = loads(
  'order',
  async () => new OrderEditState(openManufacture({}, await queryManufactureShop())),
);

class CreateState {
  order = order.initial();
}

const CreateAction = actionTypes('ManufactureOrderCreateAction', {
  /** With the header of the order, or null to leave. */
  close: payload<ManufactureOrderDetail | null>(),
});

/**
 * The form needs a loaded order, so until then a plain page with a close button shows the progress
 * or failure of the load. LoadedView draws nothing for a value, because the form takes over as
 * soon as there is one. accept passes the header on unchanged, and a form closed without one sends
 * null.
 */
const CreateView = ({ state, dispatch }: ViewProps<CreateState>) =>
  state.order.value ? (
    <StockReceiptCreateWidget
      kind={ManufactureConvert}
      order={state.order.value}
      accept={async (detail) => detail}
      close={(detail) => dispatch(CreateAction.close(detail ?? null))}
    />
  ) : (
    <KQCupertinoPageScaffold navigationBar={<KQNavigationBar title="新建加工单" hasClose />}>
      <LoadedView of={state.order} dispatch={dispatch}>
        {() => null}
      </LoadedView>
    </KQCupertinoPageScaffold>
  );

/** Asks what a new order is about, where the host opens that by itself; the editor then takes its place. */
export const ManufactureOrderCreatePage = page({
  initState: () => new CreateState(),
  view: CreateView,
  loads: [order],
  effects: effectTable<CreateState>().on(CreateAction.close, ({ anchor }, order_detail) => {
    if (!order_detail) return closePage(anchor);
    // Not awaited, so that remembering the type for the next order doesn't delay the editor.
    void rememberType(order_detail);
    // Replaces this page instead of opening on top of it, so that going back from the editor
    // doesn't lead to the form again.
    void QelNavigator.pushReplacement(EDIT_ROUTE, { order_detail }, anchor);
  }),
});
