/** The brands and kinds of devices, with the number that the host knows each by. */
export const PrinterType = {
  ym: 0,
  feie: 0,
  yilian: 0,
  sprt: 91,
  autoda: 93,
  gprinter: 94,
  gprinterTag: 99,
  xinye: 100,
  sprt_tag: 101,
  epson_network: 102,
  xinye_network: 103,
  hyPrinter: 104,
  sprt_network: 107,
  common_bt_printer: 198,
  common_lnet_printer: 199,
} as const;
export type PrinterType = keyof typeof PrinterType;

/** What the devices can be narrowed down to; null for all. */
export const brands: readonly (readonly [PrinterType | null, string])[] = [
  [null, '全部品牌'],
  ['ym', '映美云'],
  ['feie', '飞鹅云'],
  ['yilian', '易联云'],
  ['sprt', 'SPRT'],
  ['gprinter', '佳博'],
  ['xinye', '芯烨'],
  ['epson_network', '爱普生'],
];

/** The host's number for the width of a printer's paper. */
export const pagerTypes = { '58mm': 16, '80mm': 24 } as const;
export type PaperSize = keyof typeof pagerTypes;
