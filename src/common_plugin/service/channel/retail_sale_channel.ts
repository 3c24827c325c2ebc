import { hostChannel, invoke, onHostCall, takes } from '@/toolkit/host_link';
import { any, int, record } from '@/toolkit/model';
import { QelEventBus } from '../../qel_event_bus';

/** The host shows the page's modal on half of the screen, or on all of it again. */
export class RetailSaleModelPageHalfMode {
  constructor(readonly isHalfMode: boolean) {}
}

const channel = hostChannel('RetailSaleChannel', {
  industryType: takes().gives(int),
  industryThemeColor: takes().gives(any),
  subOrderPrint: takes<{ selected_sub_orde_rule: string }>().gives(record(any)),
});

onHostCall('RetailSaleChannel', 'reload_page_modal_half_mode', (isHalfMode) => {
  QelEventBus.eventBus.fire(new RetailSaleModelPageHalfMode(isHalfMode === true));
});

/** Reads "#RRGGBB", "#AARRGGBB" or an ARGB integer, which may be negative, as a CSS colour. */
function toColor(value: unknown): string | null {
  let argb: string | undefined;
  if (typeof value === 'number' && Number.isInteger(value)) {
    argb = (value >>> 0).toString(16).padStart(8, '0');
  } else if (typeof value === 'string' && /^#(.{6}|.{8})$/.test(value)) {
    argb = value.slice(1).padStart(8, 'f');
    if (!/^[\da-f]{8}$/i.test(argb)) {
      throw new TypeError(`RetailSaleChannel/industryThemeColor: "${value}" is no colour.`);
    }
  }
  return argb ? `#${argb.slice(2)}${argb.slice(0, 2)}`.toLowerCase().replace(/ff$/, '') : null;
}

/** The sale settings of the shop. */
export const RetailSaleChannel = {
  getIndustryType: () => invoke(channel, 'industryType', null),
  /** The colour of the shop's industry, for CSS. */
  getIndustryThemeColor: async () => toColor(await invoke(channel, 'industryThemeColor', null)),
  /** Prints the chosen parts of an order again. `rules` is the JSON text of the chosen print rules. */
  reprintSubOrder: (rules: string) => invoke(channel, 'subOrderPrint', { selected_sub_orde_rule: rules }),
};
