import type { ReactNode } from 'preact/compat';
import { loads } from '@/common_plugin/load';
import {
  type EffectContext,
  type EffectTable,
  effectTable,
  page,
  type ViewProps,
} from '@/toolkit/page_store';
import type { OrderOfHost } from '../../../../module/channel/trade_channel';
import { type PrivacyRight, privacyRight } from '../../../privacy/privacy_right';
import type { OrderDetail } from '../../model/detail/order_detail';
import { orderDetailEffects } from './order_detail_effect';
import { OrderDetailState } from './order_detail_state';

/** What the app does itself for an event of a detail; `params` are those of the event. */
export type OrderOperation = (
  context: EffectContext<OrderDetailState>,
  params: Readonly<Record<string, string>>,
) => unknown;

/** By the code of the event. */
export type OrderOperations = Readonly<Partial<Record<string, OrderOperation>>>;

/** What tells the detail of one kind of orders from the others. */
export interface OrderDetailKind {
  /** Draws `state.detail`, also while it loads and after a failure. */
  view: (props: ViewProps<OrderDetailState>) => ReactNode;
  /** Null when nobody knows the order. */
  load(order: OrderDetailState): Promise<OrderDetail | null>;
  /** What the host is told with each event that isn't in `operations`; null where it could not know the order. */
  order(order: OrderDetailState): OrderOfHost | null;
  operations: OrderOperations;
  /** For events that are told by more than their code. */
  operationOf?(event: string): OrderOperation | undefined;
  /** The right to see the buyer's data, such as "PERM_VIEW_DELIVERY_PRIVACY_INFO". */
  privacy?: string;
}

/**
 * The detail of one order, as the server lays it out; alone, or beside a list. `effects` does what only this kind
 * can do, also to the detail that is shown:
 *
 *     export const KQTradeDetailComponent = orderDetailPage({ view, load, order, operations });
 *     <PageView key={orderNo} page={KQTradeDetailComponent} args={{ orderNo }} />
 */
export function orderDetailPage(
  kind: OrderDetailKind,
  effects: (detail: OrderDetailLoader) => EffectTable<OrderDetailState> = () => effectTable(),
) {
  const [detail, privacy] = [orderDetailLoader(kind), privacyLoader(kind)];
  return page({
    initState: ({ args }) => new OrderDetailState(args ?? {}, detail.initial(), privacy.initial()),
    view: kind.view,
    loads: [detail, privacy],
    effects: effectTable<OrderDetailState>(orderDetailEffects(kind, detail), effects(detail)),
  });
}

const orderDetailLoader = ({ load }: OrderDetailKind) =>
  loads(
    'detail',
    ({ state }: EffectContext<OrderDetailState>, _: undefined) => load(state) as Promise<OrderDetail>,
  );

const NOTHING: PrivacyRight = { mayView: false, showsEye: false };

const privacyLoader = ({ privacy }: OrderDetailKind) =>
  loads('privacy', async ({ state }: EffectContext<OrderDetailState>, _: undefined) => {
    const { showsPrivacyEye: showsEye } = state;
    if (showsEye !== null) return { ...NOTHING, showsEye };
    return privacy ? privacyRight(privacy) : NOTHING;
  });

export type OrderDetailLoader = ReturnType<typeof orderDetailLoader>;
