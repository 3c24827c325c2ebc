/*
 * Takes typed and scanned numbers through one queue of checks into the list. A submitted number
 * waits for the checks before it, is tested against the lists, the format and then the server, and
 * is either inserted or refused with a toast. `checks` in the state holds the running ones, and
 * confirming waits until it is empty. `scan` and `refused` tell a scan the clerk has already heard
 * about from text that must still be submitted.
 */
import { RetailVirtualInputChannel } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { sayError } from '@/common_plugin/utils/say_reply';
import { isRefusal, ServiceError } from '@/qel_net_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { UniqueCodeInputAction, type UniqueCodeInputState } from './unique_code_input_state';

type Context = EffectContext<UniqueCodeInputState>;

export const uniqueCodeInputEffects = effectTable<UniqueCodeInputState>()
  .on(Lifecycle.initState, (context) => {
    // An empty scan is dropped below, as submitting an empty number hides the field.
    context.state.focus.requestFocus();
    RetailVirtualInputChannel.register(context, (code) => {
      if (code) context.dispatch(UniqueCodeInputAction.submit(code));
    });
  })
  .on(UniqueCodeInputAction.submit, (context, serialNo) => {
    const { checks } = context.state;
    if (!serialNo) return context.dispatch(UniqueCodeInputAction.showField(false));
    // Tapped or scanned twice.
    if (checks.has(serialNo)) return undefined;
    // Waiting for the earlier checks lets this one see the numbers they added. The entry goes
    // before the promise settles, so whoever awaited it finds it gone from `checks`.
    const check = Promise.all(checks.values())
      .then(() => take(context, serialNo))
      .finally(() => checks.delete(serialNo));
    checks.set(serialNo, check);
    return check;
  })
  .on(UniqueCodeInputAction.addSerialNo, ({ state, dispatch }) => {
    state.field.clear();
    state.focus.requestFocus();
    dispatch(UniqueCodeInputAction.showField(true));
  })
  .on(UniqueCodeInputAction.close, ({ anchor }) => closePage(anchor))
  .on(UniqueCodeInputAction.confirm, async (context) => {
    const { checks, field, isEdit } = context.state;
    const typed = field.text.trim();
    // Typed, but not added yet.
    if (isEdit && typed && !holdsRefusedScan(context.state))
      void context.dispatch(UniqueCodeInputAction.submit(typed));
    // A scan may come in during the wait, so the map is looked at again. One number not taken
    // keeps the page open.
    while (checks.size > 0) {
      const taken = await Promise.all(checks.values());
      if (taken.includes(false)) return;
    }
    closePage(context.anchor, context.state.serialNos);
  });

/** Adds the number to the list, or says why it cannot. */
async function take(context: Context, serialNo: string) {
  // An error becomes a fault like the others, so one failed check does not reject those queued
  // behind it.
  const fault = await faultOf(context.state, serialNo).catch((error: unknown) => ServiceError.error(error));
  // The page may have gone during the check; there is nothing left to change or to say then.
  if (!context.mounted) return false;
  if (fault) refuse(context, serialNo, fault);
  else accept(context, serialNo);
  return !fault;
}

/**
 * Spaces around the number do not count, so "SN-5 " in the field is still found.
 */
const isInField = ({ field }: UniqueCodeInputState, serialNo: string) =>
  field.text.trim() === serialNo.trim();

/** The clerk has heard that it was refused: nothing is lost without it. */
const holdsRefusedScan = ({ field, scan, refused }: UniqueCodeInputState) =>
  field.text === scan && scan === refused;

/**
 * The field is emptied only if it holds this very number; after a scan, what the clerk is typing
 * stays.
 */
function accept({ state, dispatch }: Context, serialNo: string) {
  dispatch(UniqueCodeInputAction.insert(serialNo));
  if (!isInField(state, serialNo)) return;
  state.field.clear();
  dispatch(UniqueCodeInputAction.showField(false));
}

function refuse({ state, dispatch, anchor }: Context, serialNo: string, fault: string | ServiceError) {
  if (typeof fault === 'string') KQToast.showError(anchor, fault);
  else sayError(anchor, fault);
  const { field, focus } = state;
  // Must be worked out before `refused` changes below, since it asks whether the field holds a
  // scan refused earlier, which may be overwritten.
  const isFree = !field.text || holdsRefusedScan(state);
  // Without an answer `refused` stays as it was, so confirming submits the number again.
  if (typeof fault === 'string' || isRefusal(fault)) state.refused = serialNo;
  if (isInField(state, serialNo)) return focus.requestFocus();
  // Of several scans the clerk must see which one it was; what he types himself stays, and what got no answer.
  if (!isFree) return;
  state.scan = serialNo;
  field.text = serialNo;
  dispatch(UniqueCodeInputAction.showField(true));
}

/** Why the number cannot be added; null when it can. */
async function faultOf({ serialNos, otherSerialNos, check }: UniqueCodeInputState, serialNo: string) {
  // The local tests come first and spare the server a request.
  if (serialNos.includes(serialNo)) return '与列表中已添加的唯一码重复，请修改';
  if (otherSerialNos.includes(serialNo)) return '与入库单中其他商品已添加的唯一码重复，请修改';
  if (!/^[0-9a-zA-Z\-*/]*$/.test(serialNo)) return '唯一码格式错误';
  return (await check(serialNo)) ? null : '唯一码已存在';
}
