import { sayError } from '@/common_plugin/utils/say_reply';
import { QelBizMenuPlugin } from '@/qel_biz_menu_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import type { MemberEditOpening } from './member_edit_opening';
import { type MemberForm, memberForm, newMemberForm } from './member_form';
import { MemberEditService } from './service/member_edit_service';

/** The rows of the form, asked for as they are needed. The page says that it has failed, and a toast why. */
export async function loadMemberForm(anchor: Anchor, opening: MemberEditOpening): Promise<MemberForm> {
  try {
    return await (opening.isCreateMember ? loadNew(anchor, opening) : loadKnown(opening));
  } catch (error) {
    sayError(anchor, error);
    throw error;
  }
}

async function loadNew(anchor: Anchor, opening: MemberEditOpening): Promise<MemberForm> {
  const config = MemberEditService.fetchMemberEditConfig();
  // Without a level nobody needs it.
  config.catch(() => {});
  const [level] = await MemberEditService.fetchMemberLevelConfig();
  if (level) return newMemberForm(opening, await config, level.vipLevel);
  KQToast.show(anchor, '请去PC端添加等级卡');
  return { items: [], startVipLevel: null, showSavePhoneOnly: false };
}

async function loadKnown(opening: MemberEditOpening): Promise<MemberForm> {
  const [member, canCreateBenefitCard] = await Promise.all([
    MemberEditService.fetchMemberDetail(opening.buyerId ?? ''),
    // A right that cannot be read is none.
    QelBizMenuPlugin.hasPermission('PERM_BENEFIT_CARD_CREATE').catch(() => false),
  ]);
  return memberForm(opening, member, canCreateBenefitCard);
}
