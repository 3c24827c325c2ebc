/*
 * Lists the stock of a SKU by sales channel, and under the offline channel its safety stock too.
 */
import type { GoodsSkuModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_sku_model';
import { SellableStockChannel } from '@/goods_common_plugin/feature/shop_sellable_stock/definition/sellable_stock_channel';
import style from './channel_stocks.module.css';

/** What each sales channel can sell of a SKU. */
export function ChannelStocks({ sku }: { sku: GoodsSkuModel | undefined }) {
  // Without a SKU, or with its channels missing or empty, the section is left out together with
  // its heading.
  if (!sku?.channelStocks?.length) return null;
  return (
    <section className={style.channels}>
      <h2>渠道库存</h2>
      {sku.channelStocks.map(({ channel, channelName, totalStockNumStr }) => (
        <div key={channel}>
          <p>
            {channelName ?? SellableStockChannel.fromId(channel).title}： {totalStockNumStr ?? '-'}
          </p>
          {channel === SellableStockChannel.OFFLINE.id && <p>-安全库存： {sku.safeStockStr ?? '-'}</p>}
        </div>
      ))}
    </section>
  );
}
