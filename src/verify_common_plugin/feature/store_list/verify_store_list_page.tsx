/*
 * Shows the stores that can be verified for, lets the clerk search them by name and closes with
 * the one that is tapped. The loader `stores` fetches rows page by page for a keyword, and its
 * state lives in the page state, where `LoadedView` reads it. A tap dispatches `selectStore`,
 * whose effect closes the page with a copy of that store. The id that the opener passes in only
 * decides which row is ticked.
 */
import { LoadedView, loadsPages } from '@/common_plugin/load';
import { TickRow } from '@/common_plugin/widget/tick_row/tick_row';
import { ShopCommonService, type ShopListModel, Velmor } from '@/mediator_common_plugin';
import { KQCupertinoPageScaffold, KQNavigationBar, KQSearchBar } from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import { id } from '@/toolkit/model';
import { closePage } from '@/toolkit/page_container';
import { actionTypes, effectTable, page, pageState, payload, type ViewProps } from '@/toolkit/page_store';
import style from './verify_store_list_page.module.css';

/** Stores of the chain and franchises. */
const SHOP_ROLES = [2, 7];

/**
 * Keyword and page number go to the service as they are; nothing is filtered here, so each new
 * keyword means a new request.
 */
const stores = loadsPages('stores', {
  ask: async (_, keyword: string, pageNo) => ({
    items: await Velmor.getService(ShopCommonService).getChainPermissionStoreList(SHOP_ROLES, keyword, {
      pageNo,
    }),
  }),
  // The same key serves the loader and the rows of `LongList`, so it has to tell stores apart.
  keyOf: ({ storeLpnId }) => storeLpnId ?? '',
});

/** What the opener gets of a store: every field, also an empty one. */
const fromShopListModel = (store: ShopListModel): ShopListModel => ({
  shopRole: store.shopRole,
  storeLpnId: store.storeLpnId,
  storeName: store.storeName,
  isOnlineOpen: store.isOnlineOpen,
  isOfflineOpen: store.isOfflineOpen,
  subjectName: store.subjectName,
  expiredTime: store.expiredTime,
  logo: store.logo,
  saasSolution: store.saasSolution,
  lifeCycleStatus: store.lifeCycleStatus,
  hqLpnId: store.hqLpnId,
  joinType: store.joinType,
  storeStatus: store.storeStatus,
  orgCategory: null,
});

export const VerifyStoreListAction = actionTypes('VerifyStoreListAction', {
  selectStore: payload<ShopListModel>(),
});

class VerifyStoreListState extends pageState('VerifyStoreListPage', { selectedStoreLpnId: id }) {
  /**
   * The name on the right is the module's loader, not this field. It starts with the empty
   * keyword, so the first load brings the unfiltered list.
   */
  stores = stores.initial('');
}

/**
 * Typing alone doesn't search: a keyword is loaded on submit. Emptying the field is the exception
 * and reloads the whole list, but only if `stores.asked` is set, so clearing an unsearched field
 * sends nothing. A store without an id is not ticked even when no store is selected, although both
 * ids are null then.
 */
const VerifyStoreListView = ({ state, dispatch }: ViewProps<VerifyStoreListState>) => (
  <KQCupertinoPageScaffold
    backgroundColor="var(--kq-fill)"
    navigationBar={<KQNavigationBar title="选择核销门店" hasBack />}
  >
    <div className={style.page}>
      <div className={style.search}>
        <KQSearchBar
          placeHolder="搜索门店名称"
          inputingCallback={(text) => !text && state.stores.asked && dispatch(stores.load(''))}
          inputSubmitted={(text) => dispatch(stores.load(text))}
          clickCancel={() => dispatch(stores.load(''))}
        />
      </div>
      <div className={style.list}>
        <LoadedView of={state.stores} dispatch={dispatch}>
          {(rows) => (
            <LongList
              rows={rowsOf(rows, stores.keyOf, (store) => (
                <TickRow
                  hasLine
                  isChosen={store.storeLpnId !== null && store.storeLpnId === state.selectedStoreLpnId}
                  onTap={() => dispatch(VerifyStoreListAction.selectStore(store))}
                >
                  {store.storeName}
                </TickRow>
              ))}
            />
          )}
        </LoadedView>
      </div>
    </div>
  </KQCupertinoPageScaffold>
);

/** Lets the clerk choose the store to verify for, and closes with it. */
export const VerifyStoreListPage = page({
  // The opener's arguments become the state directly, so they must carry `selectedStoreLpnId`.
  initState: ({ args }) => new VerifyStoreListState(args),
  view: VerifyStoreListView,
  loads: [stores],
  effects: effectTable<VerifyStoreListState>().on(VerifyStoreListAction.selectStore, ({ anchor }, store) =>
    closePage(anchor, fromShopListModel(store)),
  ),
});
