import { id, int, list, listOf, model, modelOf, snakeKeys, text } from '@/toolkit/model';
import { peripheralType } from '../definition/printer_definitions';

/** A printer in a receipt rule. */
export class PrintInfoResponse extends model(
  'PrintInfoResponse',
  snakeKeys({ equipmentNumber: text.or(''), name: text.or(''), id: id.required }),
) {}

/** A receipt rule in the list of all. One that is left out would be taken from its printers. */
export class QueryRuleListItemResponse extends model(
  'QueryRuleListItemResponse',
  snakeKeys({
    name: text.or(''),
    id: id.required,
    /** A `PrintRuleTypeEnum`. */
    type: int.required,
    printerInfos: listOf(() => PrintInfoResponse).or([]),
    scene: text,
    sceneList: list(text.required),
  }),
) {}

/** A printer's paper and label settings. */
export class PrintExtraInfo extends model(
  'PrintExtraInfo',
  snakeKeys({
    /** A `LabelPaperType`. */
    paperType: int,
    /** A `PrintDirection`. */
    printDirection: int,
    /** Between two labels. */
    gap: int,
    /** A `PrinterPaperWidth`. */
    printSize: int,
  }),
) {}

export class PrinterInfoResponse extends model(
  'PrinterInfoResponse',
  snakeKeys({
    id,
    peripheralType,
    equipmentTypeId: int,
    name: text,
    equipmentNumber: text,
    extraInfo: modelOf(() => PrintExtraInfo),
  }),
) {}

/** Binds a printer to the shop, and the rules to it. */
export class SaveAndLinkPeripheralRequest extends model(
  'SaveAndLinkPeripheralRequest',
  snakeKeys({
    communicationMode: text.or('MESSAGE_CENTER'),
    equipmentTypeId: int.required,
    /** Whoever knows it can print. */
    deviceKey: text.required,
    name: text,
    peripheralTypeId: int.required,
    platform: text.or('ANDROID'),
    equipmentNumber: text,
    printSize: int,
    linkRuleIds: list(id.required).or([]),
    extraInfo: text.required,
    peripheralId: id.required,
  }),
) {}
