import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { ItemMoreAction } from './item_more_action';

/** Takes a line out of the order. */
export const removeColumn: GoodsColumn<unknown> = {
  title: '操作',
  fixed: 'right',
  width: 60,
  cell: (_, row) => <ItemMoreAction title="移除" onPressed={() => row.change(() => null)} />,
};
