/*
 * Opens a sheet from the right where the clerk searches a paged list from the server and picks one
 * entry. Typed text and page number go to the group's loader, together with the store statuses
 * that the toggle at the edge of the search allows. The toggle's state is kept per group object at
 * module level, so it outlasts the sheet: the same group opens next time as it was left. A tap on
 * an entry closes the sheet with that option as its result.
 */
import { useEffect, useState } from 'preact/compat';
import { SearchListViewWidget } from '@/common_plugin/widget/search_list_widget/search_list_view_widget';
import { showModalPush } from '@/common_plugin/widget/ui_kits/modal_push_route';
import { ShopModuleService, Velmor } from '@/mediator_common_plugin';
import type { Anchor } from '@/toolkit/page_container';
import { TapButton } from '../../../../../common/widget/tap_button';
import {
  type KQTradeListSubFilterOption,
  type KQTradeListSubFilterPageLoad,
  OPEN_STORES,
} from '../../../model/list/sub_filter';
import style from './page_load_modal.module.css';

/** Where the clerk has asked for closed shops, too. */
const showsClosed = new WeakSet<KQTradeListSubFilterPageLoad>();

/**
 * An entry whose category is absent or not listed here is tagged 门店 instead.
 */
const categories: Record<string, string> = {
  onlineShop: '网店',
  frontWarehouse: '前置仓',
  mallShop: '商城',
  hq: '总部',
};

/**
 * Null and undefined both become the empty key, and the number 12 and the text "12" count as the
 * same entry. The chosen option goes through the same function, so it can be matched with a row
 * that was loaded separately.
 */
const keyOf = ({ value }: KQTradeListSubFilterOption) => String(value ?? '');

/** Lets one of the server's be chosen, such as a shop; null when the clerk leaves it as it is. */
export const choosePageLoaded = (
  anchor: Anchor,
  group: KQTradeListSubFilterPageLoad,
  chosen: KQTradeListSubFilterOption | null,
) =>
  showModalPush<KQTradeListSubFilterOption>(
    anchor,
    (modal) => (
      <SearchListViewWidget
        title={group.modalTitle}
        placeholder={group.showSearchBar ? '请输入店铺名称' : undefined}
        emptyText="暂无数据"
        trailing={(reload) => <ClosedToggle group={group} reload={reload} />}
        ask={(text, pageNo) =>
          group.onLoad({
            pageNo,
            keyword: text || null,
            storeStatuses: showsClosed.has(group) ? [] : OPEN_STORES,
          })
        }
        keyOf={keyOf}
        chosen={chosen && keyOf(chosen)}
        onChoose={modal.close}
      >
        {(option) => <Entry option={option} />}
      </SearchListViewWidget>
    ),
    { alignment: 'centerRight', size: { width: 440, height: '100%' } },
  );

/**
 * The tag appears as soon as either the category or the status is known. With no category and the
 * status "close", the lookup finds nothing, so the tag reads 门店 and the entry is marked as closed.
 */
function Entry({ option: { title, orgCategory, storeStatus } }: { option: KQTradeListSubFilterOption }) {
  return (
    <span className={style.entry} data-closed={storeStatus === 'close' || undefined}>
      {(orgCategory || storeStatus) && (
        <span className={style.category} data-category={orgCategory}>
          {categories[orgCategory ?? ''] ?? '门店'}
        </span>
      )}
      {title}
    </span>
  );
}

interface ToggleProps {
  group: KQTradeListSubFilterPageLoad;
  reload: () => void;
}

/** Says what the list does now. A head office without closed shops needs none. */
function ClosedToggle({ group, reload }: ToggleProps) {
  // True until the service answers, so the button is there at once and goes away only when the
  // answer is that the head office has no closed shops.
  const [isNeeded, setIsNeeded] = useState(true);
  const [isShown, setIsShown] = useState(showsClosed.has(group));
  useEffect(() => {
    const ask = async () => setIsNeeded(!(await Velmor.getService(ShopModuleService).hqNoClosedOrg()));
    // Unknown, it stays.
    ask().catch(() => {});
  }, []);
  // The set has to change before the reload, because the loader reads it at the moment it asks.
  // The local state only makes the button's text follow.
  const change = () => {
    showsClosed[isShown ? 'delete' : 'add'](group);
    setIsShown(!isShown);
    reload();
  };
  return (
    isNeeded && (
      <TapButton className={style.toggle} onTap={change}>
        {isShown ? '显示打烊' : '隐藏打烊'}
      </TapButton>
    )
  );
}
