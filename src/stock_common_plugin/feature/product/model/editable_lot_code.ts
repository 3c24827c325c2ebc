import { eitherKeys, model, number } from '@/toolkit/model';
import { lotCodeFields, StockLotCodeInfo } from './lot_code';

/** A lot in a line that is being edited, with how much of it the order takes or brings, in units. */
export class EditableLotCode extends model(
  'EditableLotCode',
  eitherKeys({ ...lotCodeFields, appLotCodeAmount: number.or(0) }),
  StockLotCodeInfo,
) {}

export const toEditableLotCode = (lot: StockLotCodeInfo) =>
  EditableLotCode.fromJson({ ...lot.toJson(), appLotCodeAmount: 0 });
