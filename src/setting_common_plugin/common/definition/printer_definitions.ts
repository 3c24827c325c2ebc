import { int, rule } from '@/toolkit/model';

/** What a printer prints, by the server's "peripheral_type". */
export enum PrintPurpose {
  receipt = 1005,
  label = 1001,
}

/** The server also names both by these codes; it takes only those above. */
const otherCodes: Record<number, PrintPurpose> = { 2010: PrintPurpose.receipt, 2002: PrintPurpose.label };

/** Reads a "peripheral_type": a `PrintPurpose`, or the code of another device. */
export const peripheralType = rule<number>((value, where) => {
  const code = int.required.read(value, where);
  return otherCodes[code] ?? code;
});

/** In millimetres. */
export enum PrinterPaperWidth {
  mm58 = 58,
  mm80 = 80,
}

export enum LabelPaperType {
  tagThermal = 1,
  blackMarkThermal = 4,
}

export enum PrintDirection {
  forward = 0,
  reverse = 2,
}

/** The choices of a printer's settings, each with its code. */
export const printerOptions = {
  purpose: [
    [PrintPurpose.receipt, '小票'],
    [PrintPurpose.label, '标签'],
  ],
  paperWidth: [
    [PrinterPaperWidth.mm58, '58mm'],
    [PrinterPaperWidth.mm80, '80mm'],
  ],
  labelPaperType: [
    [LabelPaperType.tagThermal, '标签热敏纸'],
    [LabelPaperType.blackMarkThermal, '黑标热敏纸'],
  ],
  labelDirection: [
    [PrintDirection.forward, '正向'],
    [PrintDirection.reverse, '反向'],
  ],
} as const;

/** The brands of printers by equipment type. */
const brandNames = new Map([
  [1005018, '佳博'],
  [1005010, 'SPRT'],
  [1005020, '其它'],
  [1001004, '佳博'],
  [1001007, 'SPRT'],
]);

/** The equipment types of a purpose begin with its code. */
export const purposeCode = (equipmentTypeId: number) => Math.trunc(equipmentTypeId / 1000);

/** The brands of printers for receipts, or for labels. */
export const brandsOf = (purpose: PrintPurpose) =>
  [...brandNames].filter(([id]) => purposeCode(id) === purpose).map(([id, name]) => ({ id, name }));

export const PrintDeviceTypeUtils = {
  /** Null for an equipment type of no known brand. */
  getDeviceTypeById(id: number | null) {
    const brandName = brandNames.get(id ?? 0);
    return brandName === undefined ? null : { brandName };
  },
};
