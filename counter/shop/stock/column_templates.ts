/*
 * Keeps one template of form columns and lets the app read it and choose which columns are hidden.
 * Both requests work on the same record, and an update changes the flags but neither the columns
 * nor their order.
 */
import { currentStore } from '../organisation/stores';
import { type Params, records, serverApis } from '../shop';

/** Which columns the form of a demand application shows. */
interface ColumnTemplate {
  id: number;
  columns: { id: number; configKey: string; name: string; isHide: boolean }[];
}

/**
 * The order matters: ids are given by position, starting at 1, and the first four columns are
 * shown at the start while the others are hidden.
 */
const COLUMNS = {
  saleStockNumStr: '门店可用库存',
  salePriceAmountStr: '零售小计',
  allocatableStockNumStr: '总部可配库存',
  avgAmountSevenStr: '7日日均销量',
  avgAmountFifteenStr: '15日日均销量',
  avgAmountThirtyStr: '近30天日均销量',
  sevenSumStr: '近7日总销量',
  fifteenSumStr: '近15日总销量',
  withTaxCheckedDeliveryPriceStr: '配销价',
  withTaxDeliveryAmountStr: '配销小计',
  grossProfitRateStr: '毛利率',
};

const templates = records<ColumnTemplate>('column_templates', () => [
  {
    id: 1,
    columns: Object.entries(COLUMNS).map(([configKey, name], index) => ({
      id: index + 1,
      configKey,
      name,
      isHide: index > 3,
    })),
  },
]);

export default serverApis({
  'korvex.retail.stock.biz.template.api.show.query/1.0.0': () => {
    const { id, columns } = templates.get(1);
    return {
      id,
      lpn_id: currentStore().id,
      list: columns.map((column) => ({
        id: column.id,
        config_key: column.configKey,
        name: column.name,
        is_hide: column.isHide,
        can_edit: true,
      })),
    };
  },

  'korvex.retail.stock.biz.template.api.show.update/1.0.0': ({ id, show_items }) => {
    const template = templates.get(id);
    // An update has to list whatever shall stay visible: for a column missing here get gives
    // undefined, and its negation hides the column. Keys that the template lacks are ignored.
    const shown = new Map(show_items.map((item: Params) => [item.configKey, !item.isHide]));
    template.columns = template.columns.map((column) => ({
      ...column,
      isHide: !shown.get(column.configKey),
    }));
    return template.id;
  },
});
