/*
 * Ties the addresses of the member pages to the modules that hold them. Each module is imported
 * only inside the function given to lazyPage, and pageOf then takes the page definition that it
 * exports.
 */
import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/**
 * Pages are opened by these texts: the relation person list calls openPage with
 * '//member/add_relation_person', so an address changed here has to change at its callers too.
 */
export const memberRouters: RouteTable = {
  '//member/relation_person_list': lazyPage(async () => pageOf((await import('./feature/relation_person_list/relation_person_list_page')).RelationPersonListPage)),
  '//member/add_relation_person': lazyPage(async () => pageOf((await import('./feature/relation_person_add/relation_person_add_page')).RelationPersonAddPage)),
  '//member/member_relation_list': lazyPage(async () => pageOf((await import('./feature/member_relation_list/member_relation_list_page')).MemberRelationListPage)),
  '//member/member_relation_detail': lazyPage(async () => pageOf((await import('./feature/member_relation_detail_or_create/member_relation_detail_or_create_page')).MemberRelationDetailOrCreatePage)),
  '//member/asset_display_setting': lazyPage(async () => pageOf((await import('./feature/display_setting/asset_display_setting_page')).AssetDisplaySettingPage)),
  '//member/tag_display_setting': lazyPage(async () => pageOf((await import('./feature/display_setting/tag_display_setting_page')).TagDisplaySettingPage)),
  '//member/member_edit_page': lazyPage(async () => pageOf((await import('./feature/member_edit/member_edit_page')).MemberEditPage)),
};
