/*
 * Lists the member pages for the counter's menu. Those about relations open for one fixed member,
 * whom the demo shop has to keep under that id; some take it as `buyerId`, others as `buyId`.
 */
import { menuGroup } from './pages';

/** A member of the demo shop with a relation and a related person. */
const WELL_KNOWN = 3003;

export default menuGroup({
  title: '会员',
  order: 60,
  pages: {
    '//member/member_edit_page': {
      title: '办会员',
      args: () => ({ isCreateMember: 1, scene: '0', showShoppingGuide: 1 }),
    },
    '//member/member_relation_list': { title: '会员关系', args: () => ({ buyerId: WELL_KNOWN }) },
    '//member/member_relation_detail': { title: '添加关系', args: () => ({ buyerId: WELL_KNOWN }) },
    '//member/relation_person_list': { title: '关系人', args: () => ({ buyId: WELL_KNOWN }) },
    '//member/add_relation_person': { title: '添加关系人', args: () => ({ buyId: WELL_KNOWN }) },
    '//member/asset_display_setting': '资产展示设置',
    '//member/tag_display_setting': '标签展示设置',
  },
});
