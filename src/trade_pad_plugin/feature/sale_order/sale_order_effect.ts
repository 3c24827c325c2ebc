/*
 * Handles the two actions that need a sale order's own services: giving stars and marking a
 * relation. Both change the order on the server and then bring the page in line, by changing the
 * shown order in place or by firing a reload on the event bus. Without an order number neither
 * changes anything.
 */
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { Velmor } from '@/mediator_common_plugin';
import { MemberPadService } from '@/mediator_pad_plugin';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { readJson } from '@/toolkit/host_link';
import { id, list, model, text } from '@/toolkit/model';
import { copyWith, effectTable } from '@/toolkit/page_store';
import { paramsOf } from '@/trade_common_plugin/common/utils/order_event';
import type { OrderDetail } from '@/trade_common_plugin/feature/order/model/detail/order_detail';
import { OrderCommonService } from '@/trade_common_plugin/feature/order/service/order_common_service';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import type { OrderDetailLoader } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_page';
import type { OrderDetailState } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_state';
import { SaleOrderService } from '@/trade_common_plugin/feature/sale_order/sale_order_service';
import { showRelations } from '../order_template_iii/widget/change_relation_modal_widget';

/**
 * An id that can't be read becomes 0 and is filtered out below, so one bad entry doesn't spoil the
 * list.
 */
const Person = model('RelationPerson', {
  relationPersonId: id.or(0).lenient,
  relationAppellation: text.lenient,
});
const ids = list(id.required).or([]);

/** Also when only the reply is lost: then the order is marked. */
const reload = () => QelEventBus.eventBus.fire(OrderDetailAction.reload());

/**
 * An order without a header stays without one, as there is nowhere to put the stars.
 */
const withStars = (order: OrderDetail, starNum: number) =>
  copyWith(order, { header: order.header && copyWith(order.header, { starNum }) });

/** What only sale orders can do. */
export const saleOrderEffects = (detail: OrderDetailLoader) =>
  effectTable<OrderDetailState>()
    .on(OrderDetailAction.addStar, async ({ dispatch, state: { orderNo } }, stars, isLatest) => {
      if (!orderNo) return;
      let isMarked = false;
      try {
        isMarked = await SaleOrderService.addStar(orderNo, stars);
      } finally {
        // A refusal or a throw loads the order anew, and the error still goes on to the caller. A
        // success that is no longer the latest changes nothing here: with 2 and then 4 asked for,
        // the answer to 2 is left to the later mark.
        if (!isMarked) reload();
      }
      // Loaded anew, the order would hide the buyer's data again that the clerk has opened.
      if (isMarked && isLatest()) dispatch(detail.update((order) => withStars(order, stars)));
    })
    .on(OrderDetailAction.manualMarkOrderRelation, async ({ anchor, state: { orderNo } }, { row, event }) => {
      const found = await Velmor.getService(MemberPadService).getRelationTemplateList();
      if (!found || !orderNo) return;
      // Without an id nobody can be marked.
      const persons = found
        .map((one) => Person.fromJson(one))
        .filter(({ relationPersonId }) => relationPersonId);
      // A missing or empty selected is read as an empty list, since readJson has to be given JSON
      // text.
      const marked = ids.read(readJson(paramsOf(event).get('selected') || '[]'), 'marked persons');
      const chosen = await showRelations(row, { persons, marked });
      // Without a choice there is neither a save nor a reload.
      if (!chosen) return;
      // The reload fires on success, refusal and failure alike, and before the toast. A throw
      // skips both toasts and goes on to the caller.
      const isSaved = await KQLoading.during(anchor, () =>
        OrderCommonService.orderBirthdayRelationUpdate(orderNo, chosen),
      ).finally(reload);
      if (isSaved) KQToast.showSuccess(anchor, '修改成功');
      else KQToast.showError(anchor, '修改失败');
    });
