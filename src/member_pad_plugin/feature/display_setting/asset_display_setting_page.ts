/*
 * Configures displaySettingPage for customer assets: one column of ticks, where a third tick is
 * refused, and the saved entries go back under assetSetting when the page closes.
 */
import { displaySettingPage } from './display_setting_page';
import { type AssetDisplayModel, MemberDisplaySettingService } from './member_display_setting_service';

export const AssetDisplaySettingPage = displaySettingPage<AssetDisplayModel>({
  title: '客户资产',
  name: 'assetName',
  ticks: [{ title: '在收银页展示（最多2个）', field: 'display', isLimited: true }],
  load: MemberDisplaySettingService.getAssetDisplaySetting,
  save: MemberDisplaySettingService.updateAssetDisplaySetting,
  resultKey: 'assetSetting',
});
