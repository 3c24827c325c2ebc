/*
 * Configures the shared display setting page for tag groups: which field names a row, which two
 * flags can be ticked, with only the second marked as limited, and which service calls load and
 * save them.
 */
import { displaySettingPage } from './display_setting_page';
import { MemberDisplaySettingService, type TagDisplayModel } from './member_display_setting_service';

export const TagDisplaySettingPage = displaySettingPage<TagDisplayModel>({
  title: '标签组',
  name: 'tagCategoryName',
  ticks: [
    { title: '按分组展示', field: 'displayByGroup' },
    { title: '在收银页展示（最多2个）', field: 'displayInOrder', isLimited: true },
  ],
  load: MemberDisplaySettingService.getTagDisplaySetting,
  save: MemberDisplaySettingService.updateTagDisplaySetting,
  resultKey: 'tagSetting',
});
