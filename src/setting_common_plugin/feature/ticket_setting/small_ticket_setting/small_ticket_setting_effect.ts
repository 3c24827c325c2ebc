import { KQDialog, KQLoading, KQToast, orCancel } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { copyWith, effectTable } from '@/toolkit/page_store';
import { TicketSettingService } from '../ticket_setting_service';
import { SmallTicketSettingAction, type SmallTicketSettingState } from './small_ticket_setting_state';
import { withChannels } from './ticket_channels';

/** Why a printer that the server doesn't know cannot print for other channels, by its cloud type. */
const reasons: Record<number, string> = {
  [-1]: '设备未上云，请先至设备管理重试上云',
  [-2]: '设备不支持上云，无法打印其他渠道小票',
};

export const smallTicketSettingEffects = effectTable<SmallTicketSettingState>()
  .on(SmallTicketSettingAction.commit, async ({ anchor, dispatch, state }) => {
    const { cloudInfoId, cloudType, channels } = state;
    const cloud = state.rules.value?.cloud;
    if (!cloud) return;
    const reason = reasons[cloudType];
    if (reason && !cloud.peripheralId) return KQToast.show(anchor, reason);
    // A reply that doesn't say whose tickets these are is about the printer that was asked for.
    const printer = copyWith(cloud, { peripheralId: cloud.peripheralId || cloudInfoId });
    const request = withChannels(printer, channels);
    await KQLoading.during(anchor, () => TicketSettingService.updateTicketConfigWithKeys(request), '保存中');
    dispatch(SmallTicketSettingAction.saved());
    KQToast.show(anchor, '保存成功');
  })

  .on(SmallTicketSettingAction.back, async ({ anchor, state }) => {
    const leave = () => closePage(anchor);
    if (!state.isChanged) return leave();
    await KQDialog.showNormalDialog('确定放弃小票设置内容？', null, orCancel('放弃', leave));
  });
