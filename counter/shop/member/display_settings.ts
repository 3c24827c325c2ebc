/*
 * Keeps how the tag categories and assets of a member are displayed. Queries read the kept rows,
 * and each update replaces the whole list.
 */
import { records, serverApis } from '../shop';

interface TagCategory {
  id: number;
  tag_category_name: string;
  display_by_group: boolean;
  display_in_order: boolean;
}

interface Asset {
  id: number;
  asset_name: string;
  display: boolean;
}

/**
 * At first the first two are displayed in order, and only the second by group.
 */
const tagCategories = records<TagCategory>('tag_categories', () =>
  ['消费习惯', '口味偏好', '家庭情况', '活动参与'].map((tag_category_name, index) => ({
    id: 6001 + index,
    tag_category_name,
    display_by_group: index === 1,
    display_in_order: index < 2,
  })),
);

const assets = records<Asset>('asset_displays', () =>
  ['储值余额', '积分', '优惠券', '权益卡', '次卡'].map((asset_name, index) => ({
    id: index + 1,
    asset_name,
    display: index === 0,
  })),
);

/** Saved is what was sent, whole: an empty list leaves none. */
export default serverApis({
  'korvex.scrm.tagCategory.query.page/1.0.0': ({ page, page_size }) => ({
    items: tagCategories.rows.slice((page - 1) * page_size, page * page_size),
  }),

  'korvex.scrm.tagCategory.update.displayConfig/1.0.0': ({ tag_category_display_update_req_d_t_o_list }) => {
    // Kept as sent, so each entry must bring its id, name and both flags to be complete in the
    // next query.
    tagCategories.kept.value = tag_category_display_update_req_d_t_o_list;
    return true;
  },

  'korvex.retail.asset.query.assetConfig/1.0.0': () => ({
    asset_config_list: assets.rows.map(({ asset_name, display }) => ({ asset_name, display })),
  }),

  'korvex.retail.asset.update.customerAssetConfig/1.0.0': ({ asset_config_list }) => {
    // The query gives out no ids, so they are numbered anew by position: the third asset sent gets
    // 3.
    assets.kept.value = asset_config_list.map((asset: Asset, index: number) => ({ ...asset, id: index + 1 }));
    return true;
  },
});
