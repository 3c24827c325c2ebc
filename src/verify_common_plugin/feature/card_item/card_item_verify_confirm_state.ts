/*
 * Holds what the card confirmation page works on: the card handed over, the store, the chosen
 * service and the count. The constructor reads the page arguments once, the getters derive the
 * limits from card and choice, and the reducers answer an action with a changed copy.
 */
import type { Id } from '@/toolkit/model';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import { readHandedOver, storeArgument } from '../../utils/page_arguments';
import { CardItemPrepare, type CardItemServiceItem } from '../scan_verify/model/card_item_prepare';
import { usesLeft } from '../scan_verify/service/card_item_service';

export const CardItemVerifyConfirmAction = actionTypes('CardItemVerifyConfirmAction', {
  onVerify: payload(),
  /** Lets the clerk choose what the card is used for. */
  chooseService: payload(),
  updateSelectedService: payload<CardItemServiceItem>(),
  updateVerifyNum: payload<number>(),
});

/** A prepaid card that is about to be used. */
export class CardItemVerifyConfirmState {
  readonly couponInfo: CardItemPrepare | null;
  readonly storeLpnId: Id | null;
  selectedService: CardItemServiceItem | null;
  verifyNum = 1;

  constructor(args: Record<string, unknown>) {
    this.couponInfo = readHandedOver<CardItemPrepare>(CardItemPrepare, args);
    this.storeLpnId = storeArgument(args.storeLpnId);
    const services = this.couponInfo?.services ?? [];
    // A single service needs no choice. With none or several this starts as null, and verifying
    // then gives a message instead of a request.
    this.selectedService = services.length === 1 ? (services[0] ?? null) : null;
  }

  /** Several services: the clerk has to choose one. */
  get hasChoice() {
    return (this.couponInfo?.services.length ?? 0) > 1;
  }

  get verifyStepperMax() {
    // While the choice among several services is open, the maximum is a provisional 1; afterwards
    // it follows the chosen service.
    return this.hasChoice && !this.selectedService ? 1 : usesLeft(this.couponInfo, this.selectedService);
  }
}

/**
 * Another service resets the count to 1, because the old count may exceed its uses: 3 would be too
 * many for a service with 2 left. Services are compared by identity, so an equal but separate
 * object counts as a new choice.
 */
export const cardItemVerifyConfirmReducers = reducerTable<CardItemVerifyConfirmState>()
  .on(CardItemVerifyConfirmAction.updateSelectedService, (state, selectedService) =>
    // Chosen again, it keeps its uses.
    selectedService === state.selectedService ? state : copyWith(state, { selectedService, verifyNum: 1 }),
  )
  .on(CardItemVerifyConfirmAction.updateVerifyNum, (state, verifyNum) => copyWith(state, { verifyNum }));
