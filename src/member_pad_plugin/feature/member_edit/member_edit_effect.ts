/*
 * Carries out what the member form does beyond its own state: tracking, checking, saving, telling
 * the host and closing the page. Every save first passes requestOf, which gives null when nothing
 * may be sent, and then runs its service call under a loading sign. The summary built from the
 * reply goes to the host and is also the page's result. Creating with all fields and with the
 * phone only share createMember.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { mayBeDone } from '@/common_plugin/service/unanswered';
import { MapExt } from '@/common_plugin/utils/map_ext';
import { shortDecimal } from '@/common_plugin/utils/number_text';
import { DialogButtonStyle, KQDialog, KQLoading, KQToast } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { RetailMemberChannel } from '../../common/channel/retail_member_channel';
import { MemberEditScene } from './member_edit_opening';
import { MemberEditAction, type MemberEditState } from './member_edit_state';
import { buildRequestParams, findProblem } from './member_request';
import type { MemberCreateResultModel } from './model/member_edit_model';
import { MemberEditService } from './service/member_edit_service';

type Context = EffectContext<MemberEditState>;
type JsonMap = Record<string, unknown>;

export const memberEditEffects = effectTable<MemberEditState>()
  .on(Lifecycle.initState, ({ state }) => {
    if (state.opening.isCreateMember) track('member_entry_view', '录入页面曝光');
  })
  .on(MemberEditAction.createMember, (context) => createMember(context, false))
  .on(MemberEditAction.savePhoneOnly, (context) => createMember(context, true))
  .on(MemberEditAction.updateMember, async (context) => {
    const request = requestOf(context, false);
    if (!request) return;
    const { anchor, state } = context;
    const saved = await KQLoading.during(anchor, () => MemberEditService.updateMember(request));
    // Said by the host: the page closes only once that has answered, and would take its own toast with it.
    KQToast.show(null, '更新成功');
    // A reply without a body still counts as saved, hence the optional access.
    const summary = summaryOf(state, {
      mobile: saved?.mobile,
      mobileStr: saved?.mobile_str,
      buyerId: saved?.buyer_id,
      name: saved?.name,
    });
    await RetailMemberChannel.notifyMemberInfoUpdated(summary);
    closePage(anchor, summary);
  });

/**
 * Not awaited, so tracking does not hold up a save or the closing of the page.
 */
const track = (eventId: string, eventName: string, eventParam = {}) =>
  void EventTracker.trackEvent(eventId, { eventName, eventParam, type: 'custom' });

/** What is to be saved; nothing, and a toast, while something is wrong with it. */
function requestOf({ anchor, state }: Context, phoneOnly: boolean): JsonMap | null {
  const { value } = state.form;
  // Before the form has loaded there is nothing to check, and the press passes without a toast.
  if (!value) return null;
  const problem = findProblem(state.opening, value, phoneOnly);
  if (!problem) return buildRequestParams(state.opening, value);
  // This toast is tied to the page, which stays open so that the clerk can correct the row.
  KQToast[problem.isHint ? 'show' : 'showError'](anchor, problem.text);
  return null;
}

/** What the host is told of a saved member, and the page closes with. */
const summaryOf = ({ opening }: MemberEditState, member: JsonMap): JsonMap =>
  MapExt.present({ scene: opening.sceneString, ...member, passby: opening.passby });

async function createMember(context: Context, phoneOnly: boolean) {
  const request = requestOf(context, phoneOnly);
  if (!request) return;
  const { anchor, state } = context;
  // A lost reply does not prove that no member was created, so the text sends the clerk to the
  // member list to find out.
  const created = await KQLoading.during(anchor, () =>
    mayBeDone(MemberEditService.createMember(request), '是否已办理，以会员列表为准'),
  );
  const { gender, name } = request;
  // Gender goes to the host as a code: "FEMALE" becomes "2", any other non-empty value "1", and an
  // empty or missing one is passed on unchanged.
  const summary = summaryOf(state, {
    mobile: created.mobilePhone,
    buyerId: created.kqUid,
    gender: gender && (gender === 'FEMALE' ? '2' : '1'),
    name,
  });
  const tip = tipOf(created);
  if (tip) {
    // Awaited, so the page does not close before the clerk has dismissed the dialog.
    await KQDialog.showNormalDialog(tip, '', [{ title: '我知道了', style: DialogButtonStyle.main }]);
  } else {
    // The event is tracked only when no condition is left to meet; type is 1 for a phone-only save
    // and 0 otherwise.
    const eventParam = { phone: created.mobilePhone ?? '', type: phoneOnly ? 1 : 0 };
    track('register_member_success', '入会成功', eventParam);
    KQToast.show(anchor, created.canBeMember ? '会员办理成功' : '客户保存成功');
  }
  // In the middle of a sale the host goes on with the new member, and closes the page itself.
  const isHostsTurn = [MemberEditScene.pos, MemberEditScene.shoppingCart].includes(state.opening.scene);
  // Closing does not end this function: the host is told below in either case.
  if (!isHostsTurn) closePage(anchor, summary);
  await RetailMemberChannel.notifyMemberInfoCreated(summary);
}

/** What the new member must still do for the benefits. */
function tipOf(created: MemberCreateResultModel): string | null {
  // The first condition found wins: growth, then trade, then balance. Only null means that there
  // is no condition, so a 0 still gives a tip.
  if (created.neededGrowth !== null) return '完成成长任务，即可解锁会员权益';
  if (created.neededTotalTradeAmount !== null || created.neededTotalTradeCount !== null)
    return '完成消费门槛，即可解锁会员权益';
  const { neededStoreBalance } = created;
  // The balance is divided by 100 for the text, so 5000 is shown as 50.
  return neededStoreBalance === null
    ? null
    : `充值 ${shortDecimal(neededStoreBalance / 100)}元，即可解锁会员权益`;
}
