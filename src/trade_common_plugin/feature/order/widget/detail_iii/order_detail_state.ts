import type { Loaded } from '@/common_plugin/load';
import { bool, model, rule, text } from '@/toolkit/model';
import { OncePrinter } from '../../../../common/utils/once_printer';
import type { PrivacyRight } from '../../../privacy/privacy_right';
import type { OrderDetail } from '../../model/detail/order_detail';

/** What the opener may say: one of the numbers names the order. */
const Arguments = model('OrderDetailPage', {
  orderNo: text.or(''),
  exchangeNo: text.or(''),
  fulfillNo: text.or(''),
  /** The host keeps the order until there is network again. */
  isOfflineData: bool.or(false),
  /** The list has the way back. */
  isBesideList: bool.or(false),
  /** Whether an eye opens the buyer's data, where the opener has asked already. */
  showsPrivacyEye: bool,
  showPrintDiagnosis: rule((value) => value === true)
    .or(false)
    .key('retail_print_diagnostic_entrance'),
});

export class OrderDetailState extends Arguments {
  readonly printer = new OncePrinter();

  constructor(
    args: object,
    public detail: Loaded<null | undefined, OrderDetail>,
    /** Nothing may be seen until it is there. */
    public privacy: Loaded<null | undefined, PrivacyRight>,
  ) {
    super(Arguments.fromJson(args));
  }
}
