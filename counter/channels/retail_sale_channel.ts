/*
 * Gives the sale page its industry type and colour from settings, and prints the rules of a split
 * order on request.
 */
import { readJson } from '@/toolkit/host_link';
import { callApp } from '../host/app_link';
import { print } from '../host/printer';
import { setting } from '../host/settings';
import { twin } from '../host/twin';

const industryType = setting({ name: 'industryType', domain: '收银', title: '行业类型', initial: 0 });
const themeColor = setting({
  name: 'industryThemeColor',
  domain: '收银',
  title: '行业主题色',
  initial: '#1989FA',
});
// Nothing here reads this setting back: its change is what counts, as the app is told of it at
// once.
setting({
  name: 'halfScreenModal',
  domain: '收银',
  title: '半屏弹窗',
  initial: false,
  onChange: (isHalf) => void callApp('RetailSaleChannel', 'reload_page_modal_half_mode', isHalf),
});

export default twin('RetailSaleChannel', {
  industryType: () => industryType.value,
  industryThemeColor: () => themeColor.value,
  /** The rules come back as the host handed them to the page. */
  subOrderPrint: ({ selected_sub_orde_rule }) => {
    // The rules arrive as JSON text; a missing title or description prints as an empty text.
    const rules = readJson(selected_sub_orde_rule) as { title?: string; desc?: string }[];
    print(
      '分单补打',
      rules.map(({ title, desc }) => [title ?? '', desc ?? '']),
    );
    return { isSuccess: true };
  },
});
