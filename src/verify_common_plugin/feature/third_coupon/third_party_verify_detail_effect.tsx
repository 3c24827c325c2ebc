/*
 * Carries out what the record page does beyond showing: it closes a page without a record id,
 * opens the order, or revokes the coupon through a dialog. Revoking takes the codes from the
 * loaded record and sends as many as were chosen. Once anything was sent the record is loaded
 * again, so that the next tap decides by fresh codes.
 */
import { webPages } from '@/common_plugin/utils/web_pages';
import { QelNavigator } from '@/qel_route_plugin';
import { KQLoading, KQToast, showGeneralDialog } from '@/qelkitplugins_ui';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { closeWithoutRecord } from '../../utils/close_without_record';
import { ThirdCouponService } from '../scan_verify/service/third_coupon_service';
import { unitOf } from './record_texts';
import { RevokeDialog } from './revoke_dialog';
import {
  detail,
  ThirdPartyVerifyDetailAction,
  type ThirdPartyVerifyDetailState,
} from './third_party_verify_detail_state';

export const thirdPartyVerifyDetailEffects = effectTable<ThirdPartyVerifyDetailState>()
  .on(Lifecycle.initState, closeWithoutRecord)
  .on(ThirdPartyVerifyDetailAction.openOrder, ({ state }) =>
    QelNavigator.push('//home/local_life', { web_url: webPages.orderDetail(state.orderNo ?? '') }),
  )
  .on(ThirdPartyVerifyDetailAction.revoke, async ({ anchor, dispatch, state }) => {
    const { recordId } = state;
    const record = state.detail.value;
    if (!record || recordId === null) return;
    const codes = record.canRevertCouponCodes ?? [];
    // Comes before the check for an empty list: after a revocation whose answer was lost the list
    // can be empty too, and the user would read 不可撤销 although it worked.
    if (ThirdCouponService.hasRevoked(recordId, record)) return KQToast.show(anchor, '上次撤销已成功');
    if (codes.length === 0) return KQToast.show(anchor, record.unableRevertReason || '不可撤销');
    let isSent = false;
    const revoke = async (count: number) => {
      // Set before the request, so that the record is loaded again whatever the answer was, even
      // when none came.
      isSent = true;
      // The codes go from the front of the list: of three codes, a count of 2 sends the first two.
      const revocation = { codes: codes.slice(0, count), orderNo: record.orderNo, recordId };
      const result = await KQLoading.during(anchor, () => ThirdCouponService.revertThirdCoupon(revocation));
      if (result.revertStatus) KQToast.show(anchor, '撤销成功');
      return result;
    };
    await showGeneralDialog(
      anchor,
      (dialog) => (
        <RevokeDialog
          couponName={record.couponName ?? ''}
          maxCount={codes.length}
          unit={unitOf(record)}
          onConfirm={revoke}
          close={dialog.close}
        />
      ),
      { label: '撤销核销' },
    );
    // The old record goes at once: its codes must not be sent again.
    return isSent ? dispatch(detail.load(recordId)) : undefined;
  });
