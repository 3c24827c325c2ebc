/*
 * Handles scanned codes, saving, leaving, choosing a group, filling in what is known of a barcode
 * and opening the keypad, on top of the effects in changeEffects. The handlers read the form from
 * state.form.value, which can still be absent. Texts are written straight into a field's
 * controller, while the group and the pictures go through form.update. The barcode lookup and the
 * keypad ask isLatest after waiting, so that an older call does not undo what a newer one has
 * done.
 */
import type { Code } from '@/common_plugin/service/channel/on_scan_listener';
import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { RetailScannerChannel } from '@/common_plugin/service/channel/retail_scanner_channel';
import { RetailVirtualInputChannel } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { CommodityGroupingModel } from '@/goods_common_plugin/feature/goods_manager/model/commodity_grouping_model';
import { DialogButtonStyle, KQDialog, KQLoading, KQToast, orCancel } from '@/qelkitplugins_ui';
import { lastFour, readJson } from '@/toolkit/host_link';
import { isObject } from '@/toolkit/model';
import { closePage, openPage } from '@/toolkit/page_container';
import { copyWith, type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { hideSoftKeyboard } from '@/toolkit/text';
import { changeEffects } from './change_effects';
import { mapString } from './goods_form';
import { lookUp } from './load_form';
import { showNumberKeyBoard } from './number_key_board';
import { refusalOf } from './refusal_of';
import { saveGoods } from './save_goods';
import { form, SkuCreatAction, type SkuCreatState } from './sku_creat_state';

type Context = EffectContext<SkuCreatState>;

const LONGEST_CODE = 20;

/** A code goes into the barcode that the clerk has tapped, and nowhere else. */
function onScanResult({ anchor, state }: Context, code: Code) {
  RetailLogChannel.info('scanSkuWidget', `onScanResult: code = ${code && lastFour(code)}`);
  if (!code) return;
  const { value } = state.form;
  // The barcode of the goods and those of its specifications; with no form yet the list is empty,
  // and a scan ends in the error sound.
  const barcodes = value ? [value, ...value.specifications].map(({ barcode }) => barcode) : [];
  const focused = barcodes.find(({ focusNode }) => focusNode.hasFocus);
  const isTooLong = code.length > LONGEST_CODE;
  if (isTooLong) KQToast.show(anchor, `条码长度不可超过${LONGEST_CODE}`);
  // A code of 21 characters gets the message and the sound, one without a focused barcode just the
  // sound.
  if (isTooLong || !focused) return RetailScannerChannel.playVoiceError();
  focused.controller.text = code;
}

async function commitGoodsCreat({ anchor, state }: Context) {
  const { value } = state.form;
  if (!value) return;
  const refusal = refusalOf(value);
  if (refusal) return KQToast.show(anchor, refusal);
  const save = (mayOverwrite: boolean) =>
    KQLoading.during(anchor, () => saveGoods(value, state.itemId, mayOverwrite), '加载中...');
  // The first attempt gives false, with nothing sent, if the goods has changed since it was
  // opened. Only then is the clerk asked, and a yes saves the same form again with leave to
  // overwrite. The page stays open unless one of the attempts succeeds, so the entries are not
  // lost.
  if ((await save(false)) || ((await wantsToOverwrite()) && (await save(true)))) closePage(anchor);
}

/** A question, as the change may be the clerk's own, whose answer got lost. */
const wantsToOverwrite = () =>
  KQDialog.showNormalDialog(
    '商品在打开后已有改动',
    '仍要保存，会以本页内容覆盖这些改动。',
    orCancel('仍要保存', () => true),
  );

async function leave({ anchor, state }: Context) {
  const { value } = state.form;
  // Compares the form as text with the text kept in the state; where they are equal there is
  // nothing to give up, and no question is asked.
  if (!value || mapString(value) === state.mapString) return closePage(anchor);
  return KQDialog.showNormalDialog(`确定放弃${state.word}商品？`, null, [
    { title: `继续${state.word}` },
    { title: '放弃', style: DialogButtonStyle.main, onPressed: () => closePage(anchor) },
  ]);
}

async function chooseGroup({ anchor, dispatch, state }: Context) {
  const categoryId = state.form.value?.selectedGroup?.id ?? null;
  const answer = await openPage(anchor, '//goods/group_list_choose', { categoryId });
  // The chosen group comes back as JSON text in selectModel. Any other answer leaves the group as
  // it is.
  if (!isObject(answer) || typeof answer.selectModel !== 'string') return;
  const selectedGroup = CommodityGroupingModel.fromJson(readJson(answer.selectModel));
  // Works on the form as it is at this point, so what changed while the other page was open is
  // kept.
  dispatch(form.update((now) => copyWith(now, { selectedGroup })));
}

export const skuCreatEffects = effectTable<SkuCreatState>(changeEffects)
  .on(Lifecycle.initState, (context) => {
    RetailVirtualInputChannel.register(context, (code) => onScanResult(context, code));
  })
  .on(SkuCreatAction.getGoodsInfoFromBarCode, async ({ dispatch, state }, barcode, isLatest) => {
    const before = state.form.value;
    // Remembered before the lookup, to tell afterwards whether the clerk has typed a name in the
    // meantime.
    const typed = before?.name.value;
    const known = await lookUp(barcode);
    if (!before || !known || !isLatest()) return;
    const { name, ...pictures } = known;
    // What the clerk has entered meanwhile stays.
    if (before.name.value === typed) before.name.controller.text = name;
    // The same array as before the lookup means that the pictures have not been replaced since. If
    // the lookup knows none, the copy keeps the present ones.
    dispatch(form.update((now) => (now.pictures === before.pictures ? copyWith(now, pictures) : now)));
  })
  .on(SkuCreatAction.chooseGroup, chooseGroup)
  .on(SkuCreatAction.showNumKeyBoard, async ({ state: { keypad } }, number, isLatest) => {
    // Read before it is set: a tap from one number to the next finds the keypad still open, and it
    // goes on without sliding in again.
    const goesOn = keypad.isOpen;
    keypad.isOpen = true;
    hideSoftKeyboard();
    // Above an open keypad it moves just clear of that: it may be tapped again where it lies.
    const place = goesOn ? number.row.closest('[data-number]') : number.row;
    place?.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
    await showNumberKeyBoard(number, goesOn);
    // showNumberKeyBoard clicks the next number before it returns, so a newer call may already be
    // using the keypad. Clearing the flag then would make the keypad count as closed while it is
    // open.
    if (isLatest()) keypad.isOpen = false;
  })
  .on(SkuCreatAction.commitGoodsCreat, commitGoodsCreat)
  .on(SkuCreatAction.closePage, leave);
