/*
 * Defines the tabs of the fulfilment order list and picks those that a shop gets. Each tab carries
 * the part of the search request that belongs to it. Three tabs, one for each way of delivery, are
 * there for every shop; the other two depend on its settings.
 */
import type { FulfilOrderSearchRequest } from '@/trade_common_plugin/feature/fulfill_order/fulfil_order_search_request';
import type { KQTradeListMainFilterOption } from '@/trade_common_plugin/feature/order/model/list/main_filter';

/** Remembered sorts stand under these names. */
export type FulfillOrderListMainFilterId =
  'all' | 'localDelivery' | 'selfFetch' | 'expressDelivery' | 'processJob';

export interface FulfillTab extends KQTradeListMainFilterOption {
  readonly identifier: FulfillOrderListMainFilterId;
  /** The chip that it opens with. */
  readonly quickSearch: number;
  readonly request: Partial<FulfilOrderSearchRequest>;
}

/**
 * firstTab falls back to this one, so it has to stay among the tabs that don't depend on a
 * setting.
 */
export const LOCAL_DELIVERY: FulfillTab = {
  identifier: 'localDelivery',
  title: '同城配送',
  value: 2,
  quickSearch: 91,
  request: { expressType: 2 },
};

/** The tabs that a clerk may find open. */
const WAYS: readonly FulfillTab[] = [
  LOCAL_DELIVERY,
  {
    identifier: 'selfFetch',
    title: '到店自提',
    value: 1,
    quickSearch: 71,
    request: { expressType: 1 },
  },
  {
    identifier: 'expressDelivery',
    title: '快递发货',
    value: 0,
    quickSearch: 96,
    request: { expressType: 0 },
  },
];

/**
 * Shares the value -1 with ALL, so only the identifier tells the two apart.
 */
const PROCESS_JOB: FulfillTab = {
  identifier: 'processJob',
  title: '加工作业',
  value: -1,
  quickSearch: 96,
  request: { processFlag: 1 },
};

const ALL: FulfillTab = {
  identifier: 'all',
  title: '全部',
  value: -1,
  quickSearch: 96,
  request: { showAllTabFlag: 1 },
};

interface Shop {
  isProcessSettingOpen: boolean;
  showAllTab: boolean;
}

/**
 * The optional tabs come last: with both flags set, 加工作业 is fourth and 全部 fifth.
 */
export const fulfillTabs = ({ isProcessSettingOpen, showAllTab }: Shop): readonly FulfillTab[] => [
  ...WAYS,
  ...(isProcessSettingOpen ? [PROCESS_JOB] : []),
  ...(showAllTab ? [ALL] : []),
];

/**
 * Searches WAYS only, so -1 can't open a tab that the shop may not have. 1 opens 到店自提, while null
 * or 5 gives LOCAL_DELIVERY.
 */
export const firstTab = (expressType: number | null) =>
  WAYS.find(({ value }) => value === expressType) ?? LOCAL_DELIVERY;

/** These tabs list orders that go out in different ways. */
export const isMixed = ({ identifier }: FulfillTab) => identifier === 'processJob' || identifier === 'all';
