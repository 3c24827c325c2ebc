import { callServer } from '@/qel_net_plugin';
import { bool } from '@/toolkit/model';

/** Null without an answer. */
const hasPriceDataPermission = (type: number): Promise<boolean | null> =>
  callServer('korvex.retail.supply.chain.data.invalid.auth/1.0.0', { type }, (result) =>
    bool.required.read(result, 'the price permission'),
  ).catch(() => null);

/** A right that could not be asked for is none. */
export const DataPermissionService = {
  hasPurchasePriceDataPermission: () => hasPriceDataPermission(1),
  hasDeliveryPriceDataPermission: async () => (await hasPriceDataPermission(2)) ?? false,
};
