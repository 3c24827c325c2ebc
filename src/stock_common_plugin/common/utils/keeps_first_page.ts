import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import type { ShopLevelCache } from './shop_level_cache';

/** As the `ask` of a `SearchListViewWidget`. */
type AskPage<Row> = (text: string, pageNo: number, shown: readonly Row[] | null) => Promise<readonly Row[]>;

/**
 * Lets a list to choose from open with the first page that it had before in this shop. Pulled down, it asks for a new
 * one; with `isRenewed` that is kept, too.
 */
export const keepsFirstPage =
  <Row>(cache: ShopLevelCache<readonly Row[]>, ask: AskPage<Row>, { isRenewed = false } = {}): AskPage<Row> =>
  async (text, pageNo, shown) => {
    if (text || pageNo > 1 || (shown && !isRenewed)) return ask(text, pageNo, shown);
    const shopId = await RetailAccount.getLpnId();
    const kept = shown ? null : cache.get(shopId);
    // In a new shop the next vendor or store is added because it isn't there yet.
    const rows = kept && kept.length > 1 ? kept : await ask(text, pageNo, shown);
    cache.set(shopId, rows);
    return rows;
  };
