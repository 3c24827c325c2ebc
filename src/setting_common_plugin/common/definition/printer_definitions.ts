/** What a printer prints, by the server's "peripheral_type". */
export enum PrintPurpose {
  receipt = 1005,
  label = 1001,
}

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
    { id: PrintPurpose.receipt, title: '小票' },
    { id: PrintPurpose.label, title: '标签' },
  ],
  paperWidth: [
    { id: PrinterPaperWidth.mm58, title: '58mm' },
    { id: PrinterPaperWidth.mm80, title: '80mm' },
  ],
  labelPaper: [
    { id: LabelPaperType.tagThermal, title: '标签热敏纸' },
    { id: LabelPaperType.blackMarkThermal, title: '黑标热敏纸' },
  ],
  direction: [
    { id: PrintDirection.forward, title: '正向' },
    { id: PrintDirection.reverse, title: '反向' },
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

export const PrintDeviceTypeUtils = {
  /** Null for an equipment type of no known brand. */
  getDeviceTypeById(id: number | null) {
    const brandName = brandNames.get(id ?? 0);
    return brandName === undefined ? null : { brandName };
  },
};
