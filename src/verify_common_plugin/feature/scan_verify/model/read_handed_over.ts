import { readJson } from '@/toolkit/host_link';
import type { ModelType } from '@/toolkit/model';

/** What a page was handed under one of these keys, as a map or as its JSON text; null when it can't be read. */
export function readHandedOver<T>(type: ModelType<T>, args: Record<string, unknown>): T | null {
  const handed = args.data ?? args.coupon ?? args.couponInfo;
  try {
    return type.fromJson(typeof handed === 'string' ? readJson(handed) : handed) as T;
  } catch {
    return null;
  }
}
