import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { writeJson } from '@/toolkit/host_link';
import { type Id, id, listOf, shownListOf } from '@/toolkit/model';
import { CommodityGroupingModel } from '../../feature/goods_manager/model/commodity_grouping_model';
import { GoodsInfoModel } from '../../feature/sku_create_model/model/sku_goods_info_model';
import { StandSkuGoodsInfoModel } from '../../feature/sku_create_model/model/sku_goods_stand_info_model';
import {
  CreateSpecifitionModel,
  DefaultSpecifitionModel,
} from '../../feature/sku_create_model/model/sku_specifition_models';

const ADD = 'korvex.item.component.add.product/1.0.0';
const UPDATE = 'korvex.item.component.update.product/1.0.0';
const done = () => true;
const operator = async () => ({ user_id: await RetailAccount.accountId() });

/** The groups of goods, and the goods form. */
export const SkuOperateService = {
  /** The groups at the top. */
  getGoodsGroupingData: () =>
    callServer(
      'korvex.retail.product.category.biz.querycategories/1.0.0',
      { with_item_count: false, level: 1 },
      (result) => shownListOf(() => CommodityGroupingModel).read(result, 'categories'),
    ),

  /** Gives the id of the new group. */
  creatNewGoodsGrouping: (name: string) =>
    callServer('korvex.retail.product.biz.category.create/1.0.0', { parent_id: 0, name }, (result) =>
      id.required.read(result, 'the new group'),
    ),

  editGoodsGrouping: (groupId: Id, name: string) =>
    callServer('korvex.retail.product.categoryservice.update/1.0.0', { id: groupId, name }, done),

  deletGoodsGrouping: (groupId: Id) =>
    callServer('korvex.retail.product.categoryservice.delete/1.0.0', { id: groupId }, done),

  /** Puts a group before another one with -1, and behind it with 1. */
  sortGoodsGrouping: (category_id: Id, target_id: Id, offset: -1 | 1) =>
    callServer(
      'korvex.retail.product.biz.category.changeorder/1.0.0',
      { parent_id: 0, category_id, target_id, offset },
      done,
    ),

  /** What is known of a barcode, to begin a new goods with. Fails when that is nothing. */
  queryGoodsInfoFromBarCode: (sku_no: string) =>
    callServer('korvex.ph.sku.query.skuNo/1.0.0', { sku_no }, (result) => {
      if (result === null) throw new ServiceError({ message: '没有找到商品' });
      return StandSkuGoodsInfoModel.fromJson(result);
    }),

  /** The goods to edit. */
  getGoodsInfo: async (item_id: Id) =>
    callServer(
      'korvex.item.component.query.product/1.0.0',
      { item_id, operator: await operator(), from_app: 'pad' },
      (result) => GoodsInfoModel.fromJson(result),
    ),

  getDefaultSpecification: () =>
    callServer('korvex.retail.product.biz.prop.default.get/1.0.0', null, (result) =>
      DefaultSpecifitionModel.fromJson(result),
    ),

  /** Makes values of a specification, whose id is their `dict_id`. */
  addSpecificationItems: (item_properties: { prop_value: string; dict_id: Id }[]) =>
    callServer('korvex.retail.product.biz.prop.value.batch.add/1.0.0', { item_properties }, (result) =>
      listOf(() => CreateSpecifitionModel).required.read(result, 'new values'),
    ),

  /** Creates a goods, or changes the one that its form has been opened with. */
  async queryCreatsOrUpdateGoods(params: Record<string, unknown>, isUpdate: boolean) {
    const goods = {
      ...params,
      platform: 0,
      shipment: 0,
      item_mark_param: { goodsType: 0, markCode: '000000000000' },
      operator: await operator(),
    };
    void EventTracker.trackEvent('product_creat_mini_pos', {
      eventName: '商品创建',
      type: 'custom',
      eventParam: { Params: writeJson(goods) },
    });
    return callServer(isUpdate ? UPDATE : ADD, goods, done);
  },
};
