import { callServer } from '@/qel_net_plugin';
import { bool, type Id, shownListOf } from '@/toolkit/model';
import { GoodsProperty } from '../../feature/goods_manager/model/goods_property_model';
import { goodsListService } from './goods_list_service';
import { shopStockService } from './shop_stock_service';

/** What the server offers for the goods of the shop. */
export const GoodsManageService = {
  ...goodsListService,
  ...shopStockService,

  /** The attributes that goods are ordered with. */
  getAllPropertys: () =>
    callServer('korvex.item.shop.props.query/1.0.0', {}, (result) =>
      shownListOf(() => GoodsProperty).read(result, 'attributes'),
    ),

  /** Turns values of an attribute on with 1, and off with 0. */
  setPropertyEanbled: (
    prop_id: Id | null,
    valueIds: (Id | null)[],
    status: 0 | 1,
    target_lpn_id: Id | null,
  ) =>
    callServer(
      'korvex.item.prop.update.status/1.0.0',
      {
        target_lpn_id,
        prop_text_id_list: valueIds.map((prop_text_id) => ({ prop_id, prop_text_id, status })),
      },
      (result) => bool.required.read(result, 'changed'),
    ),
};
