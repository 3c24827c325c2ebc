import { loadsPages } from '@/common_plugin/load';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import { TextEditingController } from '@/toolkit/text';
import type { ThirdActivityModel } from '@/verify_common_plugin/feature/scan_verify/model/third_activity_model';
import { ThirdPartyPlatform } from '@/verify_common_plugin/feature/scan_verify/model/third_party_platform';
import { ThirdActivityService } from '@/verify_common_plugin/feature/scan_verify/service/third_activity_service';
import { InHand } from '@/verify_common_plugin/utils/in_hand';
import { LastReading } from './last_reading';

/** How a code was read; an activity of another platform has none. */
export type InputWay = 'input' | 'gun' | 'scan';

interface CodeRequest {
  code: string | null;
  input_way: InputWay;
}

export const VerifyHomeAction = actionTypes('VerifyHomeAction', {
  handleResultWithCode: payload<CodeRequest>(),
  handleSelectThirdPlatformCoupon: payload<ThirdActivityModel>(),
  /** Has the host scan with the camera. */
  navigateToScan: payload(),
  verifyHistory: payload(),
  configured: payload<Partial<Config>>(),
});

/** What the host says of the shop; nothing is on until it has answered. */
interface Config {
  /** A simple shop, which verifies few kinds of codes. */
  isWangShop: boolean;
  supportTikTok: boolean;
  /** The platforms whose coupons the host's cart takes. */
  enabledCouponTypes: readonly number[];
}

/** What the shop offers on platforms whose coupons have no code. */
export const activities = loadsPages('activities', {
  ask: (_, _asked: undefined, pageNo) => ThirdActivityService.queryThirdChannelActivityList(pageNo),
  keyOf: (activity) => activity.id ?? '',
});

export class VerifyHomeState implements Config {
  readonly showMenu: boolean;
  /** "home_menu" when the host has opened the page from its menu. */
  readonly source: unknown;
  readonly enteredAt = Date.now();
  isWangShop = false;
  supportTikTok = false;
  enabledCouponTypes: readonly number[] = [];
  activities = activities.idle();
  /** What the clerk types. */
  readonly typed = new TextEditingController();
  /** Codes that are being handled: a gun may read the same one twice. */
  readonly inHand = new InHand();
  readonly lastReading = new LastReading();

  constructor({ showMenu, source = '' }: Record<string, unknown>) {
    this.showMenu = showMenu === true;
    this.source = source;
  }

  accepts(platform: ThirdPartyPlatform) {
    if (!this.isWangShop) return this.enabledCouponTypes.includes(platform);
    return platform === ThirdPartyPlatform.douyin && this.supportTikTok;
  }
}

export const verifyHomeReducers = reducerTable<VerifyHomeState>().on(
  VerifyHomeAction.configured,
  (state, config) => copyWith(state, config),
);
