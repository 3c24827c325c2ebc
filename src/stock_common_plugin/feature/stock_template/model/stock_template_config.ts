import { StockTemplateBizType, type StockTemplateItem } from './stock_template';

const columnsOf = new Map<StockTemplateBizType, readonly StockTemplateItem[]>();

/** The columns that the shop has chosen, as they were last loaded. */
export const StockTemplateConfig = {
  cache(business: StockTemplateBizType, columns: readonly StockTemplateItem[]) {
    columnsOf.set(business, columns);
  },

  /** Whether applications for goods show a column; no column does before they are loaded. */
  isOpen(configKey: string): boolean {
    const column = columnsOf
      .get(StockTemplateBizType.joinDemandApply)
      ?.find((column) => column.configKey === configKey);
    return column?.isHide === false;
  },
};
