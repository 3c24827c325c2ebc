/*
 * Draws the goods, the two filters and the list of its movements. A tap on a filter opens its
 * popover, and a choice there is dispatched as a new load together with the other filter. The
 * answer comes back through `state.flow`, which feeds both the filter texts and the list.
 */
import { LoadedView } from '@/common_plugin/load';
import { GoodsGrid } from '@/common_plugin/widget/goods_grid';
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { TimeRangeTextWidget } from '@/common_plugin/widget/time_range_filter/time_range_text_widget';
import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar } from '@/qelkitplugins_ui';
import { copyWith, type ViewProps } from '@/toolkit/page_store';
import { stockFlowColumns } from './stock_flow_columns';
import { flow, type StockFlowState } from './stock_flow_state';
import style from './stock_flow_view.module.css';

export function StockFlowView({ state, dispatch }: ViewProps<StockFlowState>) {
  const { name, specifications, skuNo, url, types } = state;
  // The filters are read from what was last asked, not kept a second time, so their texts belong
  // to the load that the list shows.
  const { time, type } = state.flow.asked;
  const onTapTimeFilter = async (entry: Element) => {
    const chosen = await time.show(entry, undefined, { dims: false });
    // Without a choice nothing is loaded. The type goes along unchanged, or the new load would
    // lose it.
    if (chosen) await dispatch(flow.load({ type, time: chosen }));
  };
  const onTapBusinessTypeFilter = async (entry: Element) => {
    // The filter in `flow` began with the entry for all types alone, so the types fetched since
    // are put into a copy of it just before it opens.
    const chosen = await copyWith(type, { filterItems: types }).show(entry);
    if (chosen) await dispatch(flow.load({ time, type: chosen }));
  };
  return (
    <KQCupertinoPageScaffold
      backgroundColor="var(--kq-fill)"
      navigationBar={<KQNavigationBar title="库存流水" hasClose />}
    >
      <div className={style.page}>
        <header className={style.goods}>
          <GoodsPicture url={url} size={70} />
          <div>
            <h2>{name}</h2>
            <p>{specifications}</p>
            <p>{skuNo}</p>
          </div>
        </header>
        <div className={style.filters}>
          出入库时间：
          <TimeRangeTextWidget text={time.title} onTap={onTapTimeFilter} isDark />
          出入库类型：
          <TimeRangeTextWidget
            text={type.selectedFilterItem?.title ?? ''}
            onTap={onTapBusinessTypeFilter}
            isDark
          />
        </div>
        <div className={style.list}>
          <LoadedView
            of={state.flow}
            dispatch={dispatch}
            empty={<KQEmptyView assetType="data" title="暂无数据" />}
          >
            {(items) => <GoodsGrid columns={stockFlowColumns} lines={items} keyOf={flow.keyOf} />}
          </LoadedView>
        </div>
      </div>
    </KQCupertinoPageScaffold>
  );
}
