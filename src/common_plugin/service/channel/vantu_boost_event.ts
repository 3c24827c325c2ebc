import { eventChannel, listenToHost } from '@/toolkit/host_link';
import { any, record } from '@/toolkit/model';

const containerReload = eventChannel('app_container_reload_key', record(any));

export const VantuBoostEvent = {
  /** Tells when the host wants what it shows loaded anew, until the returned function is called. */
  addContainerReloadEvent: (callback: (args: Record<string, unknown> | null) => void) =>
    listenToHost(containerReload, callback),
};
