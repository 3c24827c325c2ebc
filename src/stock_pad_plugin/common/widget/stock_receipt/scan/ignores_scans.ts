import { RetailVirtualInputChannel } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { effectTable, Lifecycle } from '@/toolkit/page_store';

/**
 * For what stands above an order and edits copies of its lines: a code would be counted in the order below, and then
 * be overwritten by these lines.
 */
export const ignoresScans = effectTable<unknown>().on(
  Lifecycle.initState,
  (context) => void RetailVirtualInputChannel.register(context, () => {}),
);
