import { webPages } from '@/common_plugin/utils/web_pages';

/** What the courses call a printer, by a part of its model's name. The first that fits counts. */
const printers: readonly (readonly [part: string, printer: string, hasText?: 'video only'])[] = [
  ['映美云', 'ym'],
  ['365', 'cloud365'],
  ['飞鹅云', 'feie'],
  ['映美CLP-180标签', 'ymclp180'],
  ['GPrinterTag', 'label'],
  ['SP-TL21', 'label'],
  ['芯烨 XP-N160II', 'xinye_network', 'video only'],
  ['EPSON TM-T83III', 'network', 'video only'],
  ['通用网口打印机', 'network', 'video only'],
  ['汉印标签机', 'hanyin'],
];

const find = (name: string) => printers.find(([part]) => name.includes(part));

/** How the printer is connected, in text and pictures. */
export function textCourse(printerName: string) {
  const [, printer, videoOnly] = find(printerName) ?? [];
  return webPages.printerCourse(printer && !videoOnly ? printer : 'general');
}

export const videoCourse = (printerName: string) =>
  webPages.printerVideo(find(printerName)?.[1] ?? 'general');
