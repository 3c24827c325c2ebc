import { ServiceType } from '@/mediator_common_plugin';
import type { Id } from '@/toolkit/model';
import type { Anchor } from '@/toolkit/page_container';

/** What the device settings offer to other modules on the tablet. */
export interface DevicePadService {
  /** Prints the stock of goods, at most 50, on a printer that the clerk chooses. */
  showPrinterListDialog(anchor: Anchor, goodsIds: Id[], shopIds: Id[]): Promise<void>;
}

export const DevicePadService = new ServiceType<DevicePadService>('DevicePadService');
