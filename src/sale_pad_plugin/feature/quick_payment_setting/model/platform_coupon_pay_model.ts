import { id, listOf, model, text } from '@/toolkit/model';

/** What the shop offers on another platform. */
export class PlatformCouponItem extends model('PlatformCouponItem', { id, title: text }) {}

export class PlatformCouponPage extends model('PlatformCouponPage', {
  items: listOf(() => PlatformCouponItem).or([]),
}) {}
