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
  printDiagnosis: payload(),
  /** An event on the bus: the host, or another page, has changed an order. */
  reload: payload(),
  /** An event on the bus: a step of processing is done, so that lists have changed, too. */
  refreshPage: payload(),
});
