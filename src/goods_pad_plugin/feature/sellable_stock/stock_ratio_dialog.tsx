/*
 * Shows a dialog with the shares of spot and planned stock that each channel gets, to look at and
 * not to change. showStockRatios opens it from an anchor and puts a page of its own inside. That
 * page loads the channels, and LoadedView hands them over to be drawn as cards. The state holds
 * nothing but this load, and the page is given no reducers or effects.
 */
import { useRef } from 'preact/compat';
import { LoadedView, loads } from '@/common_plugin/load';
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import type { ChannelStockAllocateModel } from '@/goods_common_plugin/feature/goods_manager/model/shop_stock_models';
import { KQButton, showGeneralDialog } from '@/qelkitplugins_ui';
import { type Anchor, closePage } from '@/toolkit/page_container';
import { PageView, page, type ViewProps } from '@/toolkit/page_store';
import style from './stock_ratio_dialog.module.css';

/**
 * Used in two places that belong together: its initial value fills the state, and the page lists
 * it among its loads. The name 'channels' matches the field in StockRatioState.
 */
const channels = loads('channels', () => GoodsManageService.queryChannelStockAllocation());

class StockRatioState {
  channels = channels.initial();
}

/** For a channel that has no icon of its own. */
const ShopIcon = () => (
  <svg width={20} height={20} viewBox="0 0 20 20" fill="none" stroke="var(--kq-blue)" aria-hidden="true">
    <path d="M3.5 9.5v7h13v-7M2.5 6.5l1.5-3h12l1.5 3a2.5 2.5 0 0 1-5 0 2.5 2.5 0 0 1-5 0 2.5 2.5 0 0 1-5 0zM8 16.5V12h4v4.5" />
  </svg>
);

/**
 * An empty or missing icon gives the drawn shop, and a missing name gives '-'. The percentages are
 * shown as the model words them.
 */
const ChannelCard = ({ channel }: { channel: ChannelStockAllocateModel }) => (
  <li className={style.card}>
    <h3>
      {channel.channelIcon ? <GoodsPicture url={channel.channelIcon} size={20} /> : <ShopIcon />}
      <span>{channel.channelName ?? '-'}</span>
    </h3>
    <p>现货库存共享比例：{channel.localizedSpotAllocationPercent}</p>
    <p>计划库存共享比例：{channel.localizedPlanAllocationPercent}</p>
  </li>
);

function StockRatioView({ state, dispatch }: ViewProps<StockRatioState>) {
  // The anchor from which the button closes the page. It is read on the tap, when the section has
  // been drawn.
  const dialog = useRef<HTMLElement>(null);
  return (
    <section ref={dialog} className={style.dialog}>
      <h2>查看渠道库存比例</h2>
      <p className={style.note}>如需修改渠道库存比例，请联系总部管理员在“商品中心-库存共享”中修改</p>
      <div className={style.content}>
        <LoadedView of={state.channels} dispatch={dispatch}>
          {(all) => (
            <ul className={style.cards}>
              {all.map((channel) => (
                <ChannelCard key={channel.channel} channel={channel} />
              ))}
            </ul>
          )}
        </LoadedView>
      </div>
      <KQButton title="确定" size="large" type="text" expanded onPressed={() => closePage(dialog.current)} />
    </section>
  );
}

const StockRatioPage = page({
  initState: () => new StockRatioState(),
  view: StockRatioView,
  loads: [channels],
});

/** Shows which part of the stock each sales channel may sell. */
export const showStockRatios = (anchor: Anchor) =>
  showGeneralDialog(anchor, () => <PageView page={StockRatioPage} />, {
    dismissible: true,
    label: '查看渠道库存比例',
  });
