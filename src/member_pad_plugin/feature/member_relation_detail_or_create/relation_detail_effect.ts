/*
 * Carries out the three actions of the relation page: picking the other member, saving and
 * deleting. Picking goes from the host's search modal through a member query into the relation
 * held in the page state, and saving later reads it from there. Saving and deleting check their
 * input first, run behind a loading indicator, and close the page only on success.
 */
import { PresentModalType, RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import { createOnce, mayBeDone, mayBeSaved } from '@/common_plugin/service/unanswered';
import { MemberRelationDetailModel } from '@/member_common_plugin/common/model/customer_relation';
import { RelationService } from '@/member_common_plugin/common/service/relation_service';
import { MemberUtils } from '@/member_common_plugin/common/utils/member_utils';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { lastFour } from '@/toolkit/host_link';
import { isObject } from '@/toolkit/model';
import { closePage } from '@/toolkit/page_container';
import { effectTable } from '@/toolkit/page_store';
import {
  MemberRelationDetailOrCreateAction,
  type MemberRelationDetailOrCreateState,
  relation,
} from './relation_detail_state';

const UNKNOWN = '会员信息异常请重新进入';

export const relationDetailEffects = effectTable<MemberRelationDetailOrCreateState>()
  .on(MemberRelationDetailOrCreateAction.openMember, async ({ anchor, dispatch }) => {
    const chosen = await RetailHomeChannel.openModal(
      '//member/association_search',
      { EXTRA_MEMBER_FROM_PREPAY: 4 },
      { presentModalType: PresentModalType.right },
    );
    // A modal that hands back no object means that nothing was picked, and the relation stays as
    // it was.
    if (!isObject(chosen)) return;
    // The fallback keeps a missing id from becoming the text "undefined"; with || an id of 0
    // counts as missing too.
    const buyerId = String(chosen.buyerId || '');
    const mobile = String(chosen.mobile ?? '');
    // Either of the two is enough for the query.
    if (!buyerId && !mobile) return;
    // Only the end of the mobile number goes into the log.
    MemberUtils.logI(`会员选择的回调；${buyerId} ${lastFour(mobile)}`);
    const member = await KQLoading.reading(
      anchor,
      () => RelationService.queryMemberInfo(buyerId, mobile),
      '获取关系人信息...',
    );
    if (!member) return;
    // Built anew rather than copied, so that no field of a member picked earlier is left behind.
    // Only the relation type is carried over, as it may have been chosen first.
    dispatch(
      relation.update(
        (now) =>
          new MemberRelationDetailModel({
            relationUid: member.buyerId,
            relationName: member.name,
            gender: member.gender,
            level: member.level,
            mobile: member.mobile,
            headImgUrl: member.avatarUrl,
            relationTypeName: now.relationTypeName,
          }),
      ),
    );
  })
  .on(MemberRelationDetailOrCreateAction.createOrUpdateMemberRelation, async ({ anchor, state }) => {
    const { buyerId, relationId } = state;
    // While no relation is loaded the value is null; the empty object then makes the first check
    // below stop the save.
    const { relationUid, relationName, relationTypeName } = state.relation.value ?? {};
    if (!relationUid) return KQToast.show(anchor, '请选择会员');
    if (!relationTypeName) return KQToast.show(anchor, '请选择客户关系');
    // Null has to pass here, as it marks a new relation; 0 does not, as it marks neither a new one
    // nor a known one.
    if (relationId === 0) return KQToast.show(anchor, UNKNOWN);
    const save = () =>
      RelationService.createOrUpdateMemberRelation({
        uid: buyerId,
        relation_name: relationName ?? null,
        relation_uid: relationUid,
        relation_type_name: relationTypeName,
        id: relationId,
      });
    // createOnce takes the function and starts the request itself, while mayBeSaved takes a
    // request already under way.
    const isSaved = await KQLoading.during(
      anchor,
      () => (state.isNew ? createOnce(save) : mayBeSaved(save())),
      '创建客户关系...',
    );
    if (!isSaved) return KQToast.showError(anchor, '保存失败');
    KQToast.show(anchor, '创建客户关系成功');
    closePage(anchor, false);
  })
  .on(MemberRelationDetailOrCreateAction.deleteMemberRelation, async ({ anchor, state }) => {
    const { relationId } = state;
    // Stricter than the check on saving: null stops here as well, since a new relation has nothing
    // to delete.
    if (!relationId) return KQToast.show(anchor, UNKNOWN);
    const isDeleted = await KQLoading.during(
      anchor,
      () => mayBeDone(RelationService.deleteMemberRelation(relationId), '是否已删除，以列表为准'),
      '删除客户关系...',
    );
    if (!isDeleted) return KQToast.showError(anchor, '删除失败');
    KQToast.show(anchor, '删除成功');
    closePage(anchor);
  });
