/*
 * Turns taps on a row into a changed row. A picker, the remark page or a choice yields new values,
 * and each way ends in `change`, which copies the row with these values and dispatches the copy as
 * `listUpdate`, where the reducer finds its place by key. Opening a web page is the exception: it
 * leaves the row as it is.
 */
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { openPage } from '@/toolkit/page_container';
import { copyWith, type EffectContext, effectTable } from '@/toolkit/page_store';
import { askForArea, askForCards, askForDate, askForGuide, type HostPicker } from './host_pickers';
import type { MemberEditItemState } from './member_edit_item';
import { MemberEditItemAction } from './member_edit_item_action';
import { MemberEditAction } from './member_edit_state';
import { MemberRemarkWidget } from './member_remark_page';

type Context = EffectContext<MemberEditItemState>;

const change = ({ state, dispatch }: Context, changes: Partial<MemberEditItemState>) =>
  dispatch(MemberEditAction.listUpdate(copyWith(state, changes)));

/** Puts what was chosen into the row; no choice changes nothing. */
const picks = (pick: HostPicker) => async (context: Context, box: DOMRect) => {
  const changes = await pick(context.state, box);
  if (changes) change(context, changes);
};

/**
 * A tapped option still has to pass through `contentAfter`, since in a multiple choice it joins or
 * leaves the ones already chosen: "9、5" becomes "9" when 5 is tapped. Pictures and extended
 * content arrive ready to be stored.
 */
export const memberEditItemEffects = effectTable<MemberEditItemState>()
  .on(MemberEditItemAction.showDatePicker, picks(askForDate))
  .on(MemberEditItemAction.showAddressAreaPicker, picks(askForArea))
  .on(MemberEditItemAction.getShoppingGuide, picks(askForGuide))
  .on(MemberEditItemAction.getMemberBenefitCards, picks(askForCards))
  .on(MemberEditItemAction.pushRemarkPage, async (context) => {
    const answer = await openPage<{ remark: string }>(context.anchor, () => (
      <MemberRemarkWidget item={context.state} />
    ));
    // Cancelling closes the remark page without an answer, and the row then keeps the remark it
    // had.
    if (answer) change(context, { content: answer.remark });
  })
  .on(MemberEditItemAction.selectedBoxOption, (context, option) =>
    change(context, { content: context.state.contentAfter(option) }),
  )
  .on(MemberEditItemAction.uploadPicture, (context, content) => change(context, { content }))
  .on(MemberEditItemAction.updateExtendContent, (context, extendContent) =>
    change(context, { extendContent }),
  )
  .on(MemberEditItemAction.openWebUrl, (_, url) => RetailPrinterSettingChannel.openWebPage(url, ''));
