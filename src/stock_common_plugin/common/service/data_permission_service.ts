import { callServer } from '@/qel_net_plugin';
import { bool } from '@/toolkit/model';

/** A right that could not be asked for is none. */
const hasPriceDataPermission = (type: number) =>
  callServer('korvex.retail.supply.chain.data.invalid.auth/1.0.0', { type }, (result) =>
    bool.required.read(result, 'the price permission'),
  ).catch(() => false);

export const DataPermissionService = {
  hasPurchasePriceDataPermission: () => hasPriceDataPermission(1),
  hasDeliveryPriceDataPermission: () => hasPriceDataPermission(2),
};
