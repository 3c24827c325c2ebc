/*
 * Draws the order page: a long list of goods with its header, and the summary below. The views
 * keep no order data; a changed count goes out as an action and comes back as a new state.
 */
import { KQStepperView } from '@/qelkitplugins_ui';
import { LongList } from '@/toolkit/long_list';
import type { ViewProps } from '@/toolkit/page_store';
import { useTextEditingController } from '@/toolkit/text';
import style from './order.module.css';
import { OrderAction } from './order_action';
import type { OrderLine } from './order_line';
import type { GoodsState, OrderState, OrderSummary } from './order_state';

export const OrderView = ({ slots }: ViewProps<OrderState, 'goods' | 'summary'>) => (
  <div className={style.order}>
    <div className={style.area}>{slots.goods}</div>
    {slots.summary}
  </div>
);

export const SummaryView = ({ state }: ViewProps<OrderSummary>) => (
  <footer className={style.summary}>{`共 ${state.lines} 种，${state.count} 件`}</footer>
);

/**
 * These follow the order of the cells in `GoodsLineView`, after the product's own column; a change
 * there needs the same one here.
 */
const columns = ['条码', '数量', '可用库存', '单位', '备注'];

/**
 * Made once for all draws, as nothing in it depends on the state.
 */
const columnHeader = (
  <div className={style.line}>
    <div className={style.goods}>商品</div>
    {columns.map((title) => (
      <div key={title} className={style.cell}>
        {title}
      </div>
    ))}
  </div>
);

export const GoodsView = ({ state, rows }: ViewProps<GoodsState>) => (
  <LongList rows={rows} header={columnHeader} sideways={state.scrollGroup} position={state.position} />
);

export function GoodsLineView({ state, dispatch }: ViewProps<OrderLine>) {
  const count = String(state.count);
  // The text being edited lives in this controller, which starts from the line's count.
  const controller = useTextEditingController(count);
  // Sends the line with its old count beside the new one, since the effect needs both to correct
  // the sum by their difference.
  const change = (text: string) => dispatch(OrderAction.changeCount({ line: state, count: Number(text) }));
  return (
    <div className={style.line}>
      <div className={style.goods}>
        <b>{state.name}</b>
        {state.details.map((detail) => (
          <span key={detail}>{detail}</span>
        ))}
      </div>
      <div className={style.cell}>{state.code}</div>
      <div className={style.cell}>
        <KQStepperView
          controller={controller}
          type="Square"
          value={count}
          minValue="0"
          maxValue="999999.999"
          decimalRange={3}
          onChanged={change}
        />
      </div>
      <div className={style.cell}>{state.stock}</div>
      <div className={style.cell}>{state.unit}</div>
      <div className={style.cell}>-</div>
    </div>
  );
}
