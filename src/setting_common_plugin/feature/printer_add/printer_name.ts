/** The cloud printers whose codes and papers differ, as the catalogue of devices names them. */
export const PrinterName = {
  ym58: '映美云 58mm',
  ym80: '映美云 80mm',
  ymclp180: '映美CLP-180标签 80mm',
  feie58: '飞鹅云 58mm',
  feie80: '飞鹅云 80mm',
  yilian58: '易联云 58mm',
  yilian80: '易联云 80mm',
  cloud365_58: '365云 58mm',
  cloud365_80: '365云 80mm',
  xinye_cloud: '芯烨云打印机',
  xinye_cloud_tag: '芯烨云标签机',
} as const;

/** Which brands the host wants checked. */
export interface SizeChecks {
  ym: boolean;
  feie: boolean;
}

const { ym58, ym80, feie58, feie80 } = PrinterName;

/** The model that the device number belongs to; null when it fits the chosen one, or nothing is known of it. */
export function modelOfCode(name: string, code: string, checks: SizeChecks): string | null {
  if ((name === ym58 || name === ym80) && checks.ym && code.length >= 3) {
    const end = code.slice(-2).toUpperCase();
    return other(name, end === 'YT' ? ym80 : end === 'AY' ? name : ym58);
  }
  if ((name === feie58 || name === feie80) && checks.feie && code.length >= 5) {
    const mark = code.charAt(3);
    return other(name, mark === '8' ? feie80 : mark === '2' ? name : feie58);
  }
  return null;
}

const other = (name: string, found: string) => (found === name ? null : found);
