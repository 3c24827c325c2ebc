/*
 * Draws the bar and, beside it, runs a guide that points at its batch button. The bar keeps
 * neither the search text nor the batch mode: both come from the parent, which hears of changes
 * through callbacks. What links the bar and the guide is the `batch` ref, set on the element
 * around the button and read by `useGuide` once the bar is on the page.
 */
import { useEffect, useRef } from 'preact/compat';
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import { QelPersistencePlugin } from '@/qel_persistence_plugin';
import { KQGuidance, KQNavigationBar, KQPopover, KQSearchBar } from '@/qelkitplugins_ui';
import type { FocusNode, TextEditingController } from '@/toolkit/text';
import { TapButton } from '../../../../../common/widget/tap_button';
import { TradePicture } from '../../../../../common/widget/trade_picture';
import style from './navigation_bar.module.css';

interface Props {
  title: string;
  /** What is searched for. */
  search: TextEditingController;
  /**
   * Shared with the search bar: clearing the text puts the focus back through it, so that the
   * clerk can type on.
   */
  focusNode: FocusNode;
  onSearchSubmitted: (text: string) => unknown;
  onSearchCanceled: () => unknown;
  isBatchPrintPickTicket: boolean;
  /**
   * Gets the mode that is wanted, not the present one: a tap while `isBatchPrintPickTicket` is
   * true passes false.
   */
  onBatchPrintPickTicketClicked: (isOn: boolean) => unknown;
}

/** The top of a list of orders: the host's menu, the way into printing many tickets, and the search. */
export function KQTradeListNavigationBarComponent(props: Props) {
  const { title, search, focusNode, isBatchPrintPickTicket: isOn } = props;
  const batch = useRef<HTMLDivElement>(null);
  useGuide(batch);
  // The tracking is started but not waited for, so a slow answer can't hold up the switch.
  const switchBatch = () => {
    const eventParam = { biz_type: 'batch_print', type: 'enter_print' };
    void EventTracker.trackEvent('retail_common_click', { eventParam, type: 'custom' });
    return props.onBatchPrintPickTicketClicked(!isOn);
  };
  return (
    <>
      <KQNavigationBar
        title={title}
        showBorder={false}
        leadingWidget={
          <TapButton className={style.menu} label="菜单" onTap={() => RetailHomeChannel.showMenuBar()}>
            <TradePicture name="menu" size={24} />
          </TapButton>
        }
        trailingWidget={
          <div ref={batch}>
            <TapButton className={style.batch} onTap={switchBatch}>
              {isOn ? '退出批量' : '批量打印小票'}
            </TapButton>
          </div>
        }
      />
      <div className={style.search}>
        <KQSearchBar
          placeHolder="搜索订单号/发货单号/商品名称..."
          textEditingController={search}
          focusNode={focusNode}
          inputSubmitted={props.onSearchSubmitted}
          clickClearCallback={() => focusNode.requestFocus()}
          clickCancel={props.onSearchCanceled}
        />
      </div>
    </>
  );
}

/**
 * Names the mark in the tablet's storage. Under another key the guide would appear again for
 * clerks who have seen it.
 */
const GUIDE_SHOWN = 'DISPATCH_GUIDE_IS_SHOW_KEY';
/**
 * The entries have titles only and carry no action of their own.
 */
const BATCH_DELIVERY = [{ title: '批量发货' }, { title: '批量发货记录' }];

/** Once on each tablet, the clerk is shown where many orders are worked on together. */
function useGuide(target: { readonly current: Element | null }) {
  // `useRef` gives the same object at each drawing, so this runs once for each mount and not again
  // when the props change.
  useEffect(() => {
    // An effect may return a cleanup function but no promise, so the waiting is done in a function
    // of its own.
    const show = async () => {
      if (await QelPersistencePlugin.getBOOL(GUIDE_SHOWN)) return;
      // Marked before the guide opens and not when it is closed, so a clerk who leaves it halfway
      // isn't shown it again.
      await QelPersistencePlugin.setBOOL(GUIDE_SHOWN, true);
      // Read only after both waits: if the bar has been removed meanwhile, the ref is null and
      // there is nothing to point at.
      const { current } = target;
      if (!current) return;
      const text = '支持同城配送批量发货\n到店自提批量核销';
      KQGuidance.show(current, [{ target: current, text, buttonTitle: '我知道了' }], () =>
        KQPopover.showMenuPopover(current, BATCH_DELIVERY, KQPopover.hide),
      );
    };
    void show();
  }, [target]);
}
