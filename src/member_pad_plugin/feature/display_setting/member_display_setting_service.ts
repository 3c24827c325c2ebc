/*
 * Loads and saves what the cashier page shows of tag groups and customer assets. Each call names a
 * server method, its parameters and a function that turns the reply into a result. Loading unwraps
 * the list into models, and saving writes a whole list of such models back.
 */
import { callServer } from '@/qel_net_plugin';
import { bool, id, listOf, model, snakeKeys, text } from '@/toolkit/model';

/** A group of customer tags, and whether the cashier page shows it. */
export class TagDisplayModel extends model(
  'TagDisplayModel',
  snakeKeys({
    id,
    tagCategoryName: text.required,
    displayByGroup: bool,
    displayInOrder: bool,
  }),
) {}

/** Something that customers own, such as points, and whether the cashier page shows it. */
export class AssetDisplayModel extends model(
  'AssetDisplayModel',
  snakeKeys({ assetName: text.required, display: bool }),
) {}

const TagPage = model('TagPage', { items: listOf(() => TagDisplayModel).or([]) });
const AssetConfig = model(
  'AssetConfig',
  snakeKeys({ assetConfigList: listOf(() => AssetDisplayModel).or([]) }),
);

/**
 * The body of a reply to a save is ignored: a call that gets as far as this gives true.
 */
const done = () => true;

export const MemberDisplaySettingService = {
  getTagDisplaySetting: () =>
    callServer(
      'korvex.scrm.tagCategory.query.page/1.0.0',
      { page: 1, page_size: 150, tag_category_status: 0 },
      (result) => TagPage.fromJson(result).items,
    ),

  // With nulls kept, a flag the server never set stays distinct from one that is switched off.
  updateTagDisplaySetting: (tags: readonly TagDisplayModel[]) =>
    callServer(
      'korvex.scrm.tagCategory.update.displayConfig/1.0.0',
      { tag_category_display_update_req_d_t_o_list: tags.map((tag) => tag.toJson({ nulls: true })) },
      done,
    ),

  getAssetDisplaySetting: () =>
    callServer(
      'korvex.retail.asset.query.assetConfig/1.0.0',
      {},
      (result) => AssetConfig.fromJson(result).assetConfigList,
    ),

  updateAssetDisplaySetting: (assets: readonly AssetDisplayModel[]) =>
    callServer(
      'korvex.retail.asset.update.customerAssetConfig/1.0.0',
      { asset_config_list: assets.map((asset) => asset.toJson({ nulls: true })) },
      done,
    ),
};
