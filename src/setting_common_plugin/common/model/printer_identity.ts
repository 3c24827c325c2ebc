import { int, model, text } from '@/toolkit/model';

/** How the host names a printer to its setting pages. The server wants all of it back when the printer is renamed. */
export class PrinterIdentity extends model('PrinterIdentity', {
  peripheralTypeId: text.or(''),
  deviceKey: text.or(''),
  equipmentNumber: text.or(''),
  equipmentTypeId: int.or(0),
  connectionType: text.or(''),
  equipmentKey: text.or(''),
  secondaryUnitId: int.or(0),
}) {}
