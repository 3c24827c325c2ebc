import { id, int, model, text } from '@/toolkit/model';

/**
 * How the host names a printer to its setting pages. The server wants all of it back when the printer is renamed, but
 * for what the host hasn't said: an empty text or 0 would go over what is saved.
 */
export class PrinterIdentity extends model('PrinterIdentity', {
  peripheralTypeId: text,
  deviceKey: text,
  equipmentNumber: text,
  equipmentTypeId: int,
  connectionType: text,
  equipmentKey: text,
  secondaryUnitId: id,
}) {}
