import type { Loaded } from '@/common_plugin/load';
import { bool, rule, text } from '@/toolkit/model';
import { pageState } from '@/toolkit/page_store';
import { OncePrinter } from '../../../../common/utils/once_printer';
import type { PrivacyRight } from '../../../privacy/privacy_right';
import type { OrderDetail } from '../../model/detail/order_detail';

export class OrderDetailState extends pageState('OrderDetailPage', {
  /** One of the numbers names the order. */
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
}) {
  readonly printer = new OncePrinter();

  constructor(
    args: object,
    public detail: Loaded<null | undefined, OrderDetail>,
    /** Nothing may be seen until it is there. */
    public privacy: Loaded<null | undefined, PrivacyRight>,
  ) {
    super(args);
  }
}
