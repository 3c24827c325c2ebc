/*
 * Serves the stock categories as shop groups in two levels. Top groups are the categories with
 * parent 0, and a group's id then asks for those below it. The channel is only copied into the
 * answer and never changes which groups are found.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { pageOf, serverApis } from '../shop';
import { type Category, categories } from '../stock/categories';

/** The shop groups its goods as it does for the stock, on every channel alike. */
const groupJson = (category: Category, channel: number) => ({
  channel,
  title: category.name,
  group_id: category.id,
  visible: 1,
  type: 1,
});

const below = (id: number) => categories.rows.filter(({ parentId }) => parentId === id);

/**
 * Tells by 1 or 0 whether asking for the groups below would return any.
 */
const topGroups = (channel: number) =>
  below(0).map((category) => ({
    ...groupJson(category, channel),
    has_children: below(category.id).length > 0 ? 1 : 0,
  }));

/**
 * Channel 1 stands in when the caller gives none, as the query by upper_id does.
 */
const subJson = (category: Category, channel = 1) => ({
  ...groupJson(category, channel),
  upper_id: category.parentId,
});

export default serverApis({
  'korvex.item.group.manage.upper.search/4.0.2': ({ channel, page, page_size }) =>
    MapExt.camelToSnakeCase(pageOf(topGroups(channel), { page_no: page, page_size }, (group) => group)),
  'korvex.retail.product.biz.group/1.0.0/list': () => topGroups(0),
  'korvex.item.group.manage.sub.query/4.0.0': ({ upper_id }) =>
    below(upper_id).map((group) => subJson(group)),
  'korvex.group/3.0.0/query': ({ channel, group_ids }) =>
    categories.rows.filter(({ id }) => group_ids.includes(id)).map((group) => subJson(group, channel)),
});
