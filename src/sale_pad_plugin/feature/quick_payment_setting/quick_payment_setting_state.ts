/*
 * Holds the choice of quick payment methods and the three loaded lists that decide what is left of
 * it. The saved choice stays in `chosen`, while `selectedPaymentMethods` derives the usable part
 * from it with the switches and mark payments, for the view, the reducers and saving alike.
 * `isLoading` counts a list only while it has no value yet, so neither a failed list nor a reload
 * over old data holds up saving.
 */
import { loads, loadsPages } from '@/common_plugin/load';
import { ListExt } from '@/common_plugin/utils/list_ext';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import { type PaymentMethodModel, PaymentType, QuickPayButtonConfig } from './model/quick_pay_button_config';
import { leftOf } from './payment_methods';
import { QuickPaymentSettingService } from './service/quick_payment_setting_service';

export const MOST = 5;

export const paySwitches = loads('paySwitches', () => QuickPaymentSettingService.getPayToolSwitch());
export const markPays = loads('markPays', () => QuickPaymentSettingService.getSymbolPayConfig());
/**
 * Coupons come page by page; the title stands in as the key where a coupon has no id.
 */
export const coupons = loadsPages('coupons', {
  ask: (_, _asked: undefined, pageNo) => QuickPaymentSettingService.getPlatformCoupons(pageNo),
  keyOf: ({ id, title }) => String(id ?? title),
});

const isKnown = ({ payType }: PaymentMethodModel) =>
  (Object.values(PaymentType) as string[]).includes(payType);

export class QuickPaymentSettingState {
  /** In the order of the checkout; some of them may be switched off. */
  chosen: readonly PaymentMethodModel[] = [];
  businessTemplateType: number | null = null;
  paySwitches = paySwitches.initial();
  markPays = markPays.initial();
  coupons = coupons.initial();

  constructor(args: object) {
    // Without this key the state keeps its defaults; a key with null is still read, and the
    // template type with it.
    if (!('quickPayConfig' in args)) return;
    const { quickPayConfig, businessTemplateType } = QuickPayButtonConfig.fromJson(args);
    // A method that was saved twice must appear once, since ids serve as keys in the list and for
    // toggling.
    this.chosen = ListExt.distinctBy(quickPayConfig.filter(isKnown), ({ id }) => id);
    this.businessTemplateType = businessTemplateType;
  }
}

/** What is chosen and can be paid with: this is shown and handed over. */
export const selectedPaymentMethods = ({ chosen, paySwitches, markPays }: QuickPaymentSettingState) =>
  leftOf(chosen, paySwitches.value, markPays.value);

/** Whether something is on its way that may take methods out of the choice. */
export const isLoading = ({ paySwitches, markPays, coupons }: QuickPaymentSettingState) =>
  [paySwitches, markPays, coupons].some((list) => list.isLoading && list.value === null);

export const QuickPaymentSettingAction = actionTypes('QuickPaymentSettingAction', {
  togglePaymentMethod: payload<PaymentMethodModel>(),
  /** Hands over the new order. */
  onReorderPaymentMethod: payload<{ oldIndex: number; newIndex: number }>(),
  /** Asks again for all that there is to choose from. */
  retry: payload(),
  saveQuickPaymentSettings: payload(),
});

/**
 * Returns the same array when the choice is full, so a sixth method changes nothing; taking one
 * out works at any length.
 */
function toggle(methods: readonly PaymentMethodModel[], method: PaymentMethodModel) {
  const others = methods.filter(({ id }) => id !== method.id);
  if (others.length < methods.length) return others;
  return methods.length < MOST ? [...methods, method] : methods;
}

/**
 * Both reducers start from the usable methods, because the indexes come from the cards on show.
 * The first change therefore also drops switched-off methods from `chosen`.
 */
export const quickPaymentSettingReducers = reducerTable<QuickPaymentSettingState>()
  .on(QuickPaymentSettingAction.togglePaymentMethod, (state, method) =>
    copyWith(state, { chosen: toggle(selectedPaymentMethods(state), method) }),
  )
  .on(QuickPaymentSettingAction.onReorderPaymentMethod, (state, { oldIndex, newIndex }) =>
    copyWith(state, { chosen: ListExt.moved(selectedPaymentMethods(state), oldIndex, newIndex) }),
  );
