/*
 * Decides by status and by `isOpen` whether a blind box may go on to the page that the server
 * names. A box in any status but `statyVerify` ends in an explanation, and a closed one first puts
 * a question to the clerk.
 */
import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import { ServiceError } from '@/qel_net_plugin';
import { KQLoading } from '@/qelkitplugins_ui';
import {
  BlindBoxStatus,
  VerifyBlindBox,
} from '@/verify_common_plugin/feature/scan_verify/model/verify_blind_box';
import { VerifyScanService } from '@/verify_common_plugin/feature/scan_verify/service/verify_scan_service';
import type { FoundCode, HomeContext } from './found_code';
import { isTooLate, openRouter, openVerifyError, verifyTrackResult } from './open_router';

/**
 * Serves as the button's title and as the answer compared below, so both uses must stay the same
 * string.
 */
const OPEN_FIRST = '盒子未开去开盒';

/** A blind box is opened before it can be verified. */
export async function checkBlindBoxVerify(context: HomeContext, found: FoundCode) {
  const box = VerifyBlindBox.fromJson(found.entry.extInfo.data);
  if (box.status === null) return;
  if (box.status !== BlindBoxStatus.statyVerify)
    return openVerifyError(context, found, { error: '核销失败', explanation: explain(box.status) });
  if (!box.isOpen) {
    const answer = await showAlert(context.anchor, '选择开盒操作', [OPEN_FIRST, '盒子已开去核销']);
    // Where a coupon has closed the home together with the question, the box is refused aloud.
    if (!answer && !isTooLate(context)) return;
    // Awaited, so that a failed opening throws before `openRouter` and no page opens for the box.
    if (answer === OPEN_FIRST) await openBlindBox(context, found, box);
  }
  // `openRouter` asks `isTooLate` again, which is how a question left unanswered on a closed home
  // ends in a refusal.
  return openRouter(context, found);
}

/**
 * Indexing the enum by its value gives the member's name, so a frozen box reads
 * `BlindBoxStatus.frozen`.
 */
const explain = (status: BlindBoxStatus) =>
  status === BlindBoxStatus.invalid
    ? '活动已失效'
    : `核销码状态为: BlindBoxStatus.${BlindBoxStatus[status]}，无法进行核销`;

async function openBlindBox({ anchor }: HomeContext, { entry }: FoundCode, box: VerifyBlindBox) {
  const { benefitId, grantLpnId, userId, voucher } = box;
  try {
    // Thrown inside the try, so that incomplete data is tracked like a refusal by the server,
    // though no request goes out.
    if (benefitId === null || grantLpnId === null || userId === null || voucher === null)
      throw new ServiceError({ message: '盲盒信息不完整，无法开盒' });
    await KQLoading.during(anchor, () =>
      VerifyScanService.openBlindBox(benefitId, grantLpnId, userId, voucher),
    );
  } catch (error) {
    verifyTrackResult(entry.verifyCodeType, ServiceError.error(error).message);
    throw error;
  }
}
