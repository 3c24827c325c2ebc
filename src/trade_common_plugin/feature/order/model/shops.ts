import { id, model, snakeKeys, text } from '@/toolkit/model';

/** A shop that can process goods. */
export class ProcessShopModel extends model(
  'ProcessShopModel',
  snakeKeys({ name: text, id, storeStatus: text, orgCategory: text }),
) {}

/** A store or warehouse that can ship. */
export class ShipperModel extends model(
  'ShipperModel',
  snakeKeys({ name: text, warehouseId: id, storeStatus: text, orgCategory: text }),
) {}
