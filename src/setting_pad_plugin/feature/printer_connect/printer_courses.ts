import { webPages } from '@/common_plugin/utils/web_pages';

/** By a part of the printer's name, its course in text and pictures, and its video. The first that fits counts. */
const courses: readonly (readonly [part: string, text: string, video: string])[] = [
  ['映美云', 'ym', 'ym_video'],
  ['365', 'cloud365', 'cloud365_video'],
  ['飞鹅云', 'feie', 'feie_video'],
  ['映美CLP-180标签', 'ymclp180', 'ymclp180_video'],
  ['GPrinterTag', 'label', 'gprinter_tag_video'],
  ['SP-TL21', 'label', 'sprt_tag_video'],
  ['芯烨 XP-N160II', 'general', 'xinye_network_video'],
  ['EPSON TM-T83III', 'general', 'network_video'],
  ['通用网口打印机', 'general', 'network_video'],
  ['汉印标签机', 'hanyin', 'hanyin'],
  ['', 'general', 'general_video'],
];

/** The addresses of what shows how the printer is connected. */
export function coursesOf(printerName: string) {
  const [, text, video] = courses.find(([part]) => printerName.includes(part)) as (typeof courses)[number];
  return { text: webPages.printerCourse(text), video: webPages.printerCourse(video) };
}
