/*
 * Shows the stock movements of one SKU, filtered by business type. Two loaders each look after
 * their own part of the state: one fetches the types for the filter, the other the rows, page by
 * page. Choosing a type dispatches a load with it, and the page joins the reducers and effects of
 * both loaders so that each gets its own actions.
 */
import { LoadedView, loads, loadsPages } from '@/common_plugin/load';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { QelItemFilter } from '@/stock_common_plugin/common/widget/qel_item_filter';
import { StockFlowService } from '@/stock_common_plugin/feature/stock_flow/service/stock_flow_service';
import { LongList, rowsOf } from '@/toolkit/long_list';
import { effectTable, PageView, page, reducerTable, type ViewProps } from '@/toolkit/page_store';
import type { StockSample } from './stock_page';
import style from './stock_page.module.css';

const SKU_NO = 'S800001';

const types = loads('types', () => StockFlowService.requestStockFlowBusinessTypeList());
/**
 * The filter is the argument of the load. null sends an empty list of types, while a type of 5
 * would send [5].
 */
const moves = loadsPages('moves', {
  ask: (_, type: number | null, page) =>
    StockFlowService.requestStockFlowList({ page, skuNo: SKU_NO, businessTypes: type ? [type] : [] }),
  // Gives a row its key, for the loader as well as for the list in the view.
  keyOf: ({ bizBillNo }) => bizBillNo ?? '',
});

/**
 * The fields bear the names passed to loads and loadsPages; keep them alike when renaming.
 */
class FlowState {
  types = types.initial();
  /**
   * Starts without a filter. The view reads this argument back from asked to mark the current
   * choice.
   */
  moves = moves.initial(null);
}

/**
 * The filter has no items until the types have arrived. Amounts are held in thousandths, so 1500
 * is shown as 1.5, and a missing one counts as 0.
 */
const FlowView = ({ state, dispatch }: ViewProps<FlowState>) => (
  <div className={style.flow}>
    <QelItemFilter
      title="全部业务类型"
      value={state.moves.asked}
      items={(state.types.value ?? []).map(({ name, businessDetailType }) => ({
        value: businessDetailType,
        text: name ?? '',
      }))}
      onChanged={(type) => dispatch(moves.load(type))}
    />
    <LoadedView of={state.moves} dispatch={dispatch}>
      {(rows) => (
        <LongList
          rowHeight={48}
          rows={rowsOf(rows, moves.keyOf, ({ createdAt, businessDetailName, before, after, unit }) => (
            <p>
              {DateFormatUtils.toDateAndTime(createdAt)} {businessDetailName}
              <span>
                {(before ?? 0) / 1000} → {(after ?? 0) / 1000} {unit}
              </span>
            </p>
          ))}
        />
      )}
    </LoadedView>
  </div>
);

const FlowPage = page({
  initState: () => new FlowState(),
  view: FlowView,
  reducers: reducerTable<FlowState>(types.reducers, moves.reducers),
  effects: effectTable<FlowState>(types.effects, moves.effects),
});

export default { title: '库存流水', View: () => <PageView page={FlowPage} /> } satisfies StockSample;
