import { ServiceError } from '@/qel_net_plugin';
import { HostError } from '@/toolkit/host_link';
import { ReadError } from '@/toolkit/model';
import { askerOf } from '@/toolkit/page_container';

/**
 * Takes up an error that nothing has caught: a failure of server or host is said on the page that has asked. False for
 * any other, such as a fault of ours, or what no page has asked for.
 */
export function sayFailure(error: unknown): boolean {
  const anchor = askerOf(error);
  const isFailure = [ServiceError, HostError, ReadError].some((type) => error instanceof type);
  if (anchor === undefined || !isFailure) return false;
  // The kit comes with the first page, not with the app's start.
  void import('./say_reply').then(({ sayError }) => sayError(anchor, error));
  return true;
}
