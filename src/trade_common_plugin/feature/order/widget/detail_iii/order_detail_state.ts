import type { Loaded } from '@/common_plugin/load';
import { bool, model, rule, text } from '@/toolkit/model';
import type { OrderDetail } from '../../model/detail/order_detail';

/** What the opener may say: one of the numbers names the order. */
const Arguments = model('OrderDetailPage', {
  orderNo: text.or(''),
  exchangeNo: text.or(''),
  fulfillNo: text.or(''),
  /** The host keeps the order until there is network again. */
  isOfflineData: bool.or(false),
  showPrintDiagnosis: rule((value) => value === true)
    .or(false)
    .key('retail_print_diagnostic_entrance'),
});

export class OrderDetailState extends Arguments {
  /** When the order was printed last. */
  printedAt = 0;

  constructor(
    args: object,
    public detail: Loaded<null | undefined, OrderDetail>,
  ) {
    super(Arguments.fromJson(args));
  }
}
