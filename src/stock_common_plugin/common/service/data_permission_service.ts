import { callServer } from '@/qel_net_plugin';
import { bool } from '@/toolkit/model';

const hasPriceDataPermission = (type: number): Promise<boolean> =>
  callServer('korvex.retail.supply.chain.data.invalid.auth/1.0.0', { type }, (result) =>
    bool.required.read(result, 'the price permission'),
  );

export const DataPermissionService = {
  hasPurchasePriceDataPermission: () => hasPriceDataPermission(1),
  hasDeliveryPriceDataPermission: () => hasPriceDataPermission(2),
};
