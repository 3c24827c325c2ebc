import { actionTypes, payload } from '@/toolkit/page_store';
import type { DetailButton } from '../../model/detail/order_detail';

/** What happens on the detail of an order. */
export const OrderDetailAction = actionTypes('OrderDetailAction', {
  /** A section or button was tapped; what it stands for is its event, such as "operation?code=print_order". */
  eventHandle: payload<string | null>(),
  /** A button at the foot or in the menu at the top was tapped. */
  operate: payload<DetailButton>(),
  /** Shows the buyer's data in place of the masked texts. */
  showPrivacyInfo: payload(),
  /** The clerk marks the order; 0 takes the mark away. */
  addStar: payload<number>(),
  /** A button marks for whom the order is; its event names those who are marked, and they open beside its row. */
  manualMarkOrderRelation: payload<{ row: Element; event: string }>(),
  printDiagnosis: payload(),
  /** An event on the bus: the host, or another page, has changed an order. */
  reload: payload(),
  /** An event on the bus: a step of processing is done, so that lists have changed, too. */
  refreshPage: payload(),
});
