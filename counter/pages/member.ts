import { menuGroup } from './pages';

export default menuGroup({
  title: '会员',
  order: 60,
  pages: {
    '//member/member_edit_page': '编辑会员',
    '//member/member_relation_list': '会员关系',
    '//member/member_relation_detail': '关系详情',
    '//member/relation_person_list': '关系人',
    '//member/add_relation_person': '添加关系人',
    '//member/asset_display_setting': '资产展示设置',
    '//member/tag_display_setting': '标签展示设置',
  },
});
