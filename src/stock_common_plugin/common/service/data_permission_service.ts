import { callServer } from '@/qel_net_plugin';

/** Anything but true is a no: asked again, the server would say the same. A failure is no answer, and reaches the caller. */
const hasPriceDataPermission = (type: number): Promise<boolean> =>
  callServer('korvex.retail.supply.chain.data.invalid.auth/1.0.0', { type }, (result) => result === true);

export const DataPermissionService = {
  hasPurchasePriceDataPermission: () => hasPriceDataPermission(1),
  hasDeliveryPriceDataPermission: () => hasPriceDataPermission(2),
};
