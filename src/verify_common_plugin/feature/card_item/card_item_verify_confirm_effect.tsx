/*
 * Handles the two actions of the card confirmation page that reach beyond its state. Choosing a
 * service opens a sheet, whose answer returns to the state through updateSelectedService.
 * Verifying first asks problemOf for a reason to stop, then sends the use while a loading
 * indicator shows, and ends with a toast and the page closed.
 */
import { KQLoading, KQToast, ModalSheet } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { effectTable } from '@/toolkit/page_store';
import type { CardItemServiceItem } from '../scan_verify/model/card_item_prepare';
import { CardItemService } from '../scan_verify/service/card_item_service';
import {
  CardItemVerifyConfirmAction,
  type CardItemVerifyConfirmState,
} from './card_item_verify_confirm_state';
import { ServiceSelector } from './service_selector';

/** Why the card can't be used yet; null when it can. */
function problemOf({ couponInfo, selectedService, verifyStepperMax }: CardItemVerifyConfirmState) {
  // The order matters: without a card there is no service either, so the more basic problem has to
  // be named first.
  if (!couponInfo) return '卡项信息为空';
  if (!selectedService) return '请选择核销服务';
  // Null, 0 and negative ids all count as missing.
  if (!selectedService.goodsId || selectedService.goodsId < 0) return '当前服务缺少门店商品信息，暂无法核销';
  // A term card passes even with a maximum of 0.
  return verifyStepperMax === 0 && !couponInfo.isTermCard ? '剩余次数不足' : null;
}

export const cardItemVerifyConfirmEffects = effectTable<CardItemVerifyConfirmState>()
  .on(CardItemVerifyConfirmAction.chooseService, async ({ anchor, dispatch, state }) => {
    const { couponInfo, selectedService } = state;
    const service = await ModalSheet.show<CardItemServiceItem>(anchor, '请选择核销服务', (sheet) => (
      <ServiceSelector
        services={couponInfo?.services ?? []}
        selected={selectedService}
        onChoose={sheet.close}
      />
    ));
    // A sheet that yields no service leaves the earlier choice as it was.
    if (service) dispatch(CardItemVerifyConfirmAction.updateSelectedService(service));
  })
  .on(CardItemVerifyConfirmAction.onVerify, async ({ anchor, state }) => {
    const problem = problemOf(state);
    const { couponInfo: card, selectedService: service, verifyNum, verifyStepperMax, storeLpnId } = state;
    if (problem || !card || !service) return KQToast.showError(anchor, problem);
    // A card that is valid until a date may count no uses.
    const count = Math.min(verifyNum, verifyStepperMax);
    // For a term card with a maximum of 0 the count sent is min(1, 0) = 0.
    await KQLoading.during(anchor, () =>
      CardItemService.consumeTimesCardOrder({ card, service, count, storeLpnId }),
    );
    KQToast.showSuccess(null, '核销成功');
    return closePage(anchor);
  });
