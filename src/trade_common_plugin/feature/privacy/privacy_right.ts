import { QelBizMenuPlugin } from '@/qel_biz_menu_plugin';
import { OrderCommonService } from '../order/service/order_common_service';

/** What the clerk may see of the buyers. */
export interface PrivacyRight {
  mayView: boolean;
  /** The shop masks their data, and the clerk may open them. */
  showsEye: boolean;
}

/** By the right to their data, such as "PERM_VIEW_DELIVERY_PRIVACY_INFO". What can't be read is a no. */
export async function privacyRight(permission: string): Promise<PrivacyRight> {
  const [mayView, isMasked] = await Promise.all([
    QelBizMenuPlugin.hasPermission(permission).catch(() => false),
    OrderCommonService.getPrivacyDisplayInfoConfig().then(
      (isDisplayed) => !isDisplayed,
      () => false,
    ),
  ]);
  return { mayView, showsEye: mayView && isMasked };
}
