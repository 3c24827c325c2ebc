/*
 * Checks what the dialogs, the action sheet and the camera question send to a faked host, and what
 * they make of its answers. `fakeHost` takes its answers by method name and records the calls,
 * with the arguments as the third entry of each. A test can change an answer between two calls.
 */
import { expect, it, vi } from 'vitest';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { wait } from '@/toolkit/wait';
import { KQActionSheet } from './components/action_sheet/kq_action_sheet';
import { DialogButtonStyle, KQDialog } from './components/dialog/kq_dialog';
import { hasBackCamera } from './qelkitplugins_ui';

const { main } = DialogButtonStyle;

it('sends a normal dialog with all its keys, runs the tapped button alone and gives its answer', async () => {
  const host = fakeHost({ showNormalDialogView: { clickedButtonTitle: '确定' } });
  const cancel = vi.fn();
  const confirm = vi.fn(async () => '已删除');
  // The host names only the title of the tapped button. From that the dialog has to find the
  // action, run it and resolve with what it returns.
  const answer = await KQDialog.showNormalDialog(null, '确认删除该条规则么？', [
    { title: '取消', onPressed: cancel },
    { title: '确定', style: main, onPressed: confirm },
  ]);
  expect(answer).toBe('已删除');
  expect(host.calls[0]?.[2]).toEqual({
    title: null,
    content: '确认删除该条规则么？',
    contentAlignment: 0,
    image: null,
    allButtons: ['取消', '确定'],
    mainButton: '确定',
    buttonLayoutDirection: 1,
  });
  // A normal dialog has no typed text, so the callback gets an empty one.
  expect(confirm).toHaveBeenCalledExactlyOnceWith('');
  expect(cancel).not.toHaveBeenCalled();
});

it('sends an input dialog without the texts that it lacks, and hands the typed text on', async () => {
  const host = fakeHost({ showInputDialogView: { clickedButtonTitle: '保存', inputText: '前台' } });
  const saved = vi.fn();
  // `saved` is called only after 10 ms, so the check at the end proves that the dialog waits for
  // an asynchronous callback.
  const save = vi.fn(async () => {
    await wait(10);
    saved();
  });
  // Both buttons bear the same title, so the answer fits either. The one that has a callback must
  // be run.
  const actions = [{ title: '保存' }, { title: '保存', onPressed: save }];
  await KQDialog.showInputDialog('打印机名称', null, actions, '请输入打印机名称');
  // `toEqual` treats a key holding undefined as missing, but not one holding null, so the null
  // content must not be passed on as it is.
  expect(host.calls[0]?.[2]).toEqual({
    title: '打印机名称',
    contentAlignment: 0,
    placeholder: '请输入打印机名称',
    allButtons: ['保存', '保存'],
    mainButton: '保存',
    buttonLayoutDirection: 1,
    keyboardType: 0,
  });
  expect(save).toHaveBeenCalledExactlyOnceWith('前台');
  expect(saved).toHaveBeenCalledOnce();
});

it('runs nothing when no button was tapped, and asks nothing without buttons', async () => {
  const host = fakeHost({ showNormalDialogView: null });
  const close = vi.fn();
  expect(await KQDialog.showNormalDialog('退出？', null, [{ title: '好', onPressed: close }])).toBeNull();
  expect(await KQDialog.showNormalDialog('退出？', null, [])).toBeNull();
  // An empty title in the answer counts as no tap, even though a button with an empty title is
  // there to match it.
  host.answers.showNormalDialogView = { clickedButtonTitle: '' };
  expect(await KQDialog.showNormalDialog('退出？', null, [{ title: '', onPressed: close }])).toBeNull();
  // Three dialogs make two calls, as the one without buttons never asks the host.
  expect(host.calls).toHaveLength(2);
  expect(close).not.toHaveBeenCalled();
});

it.each([
  [0, [[0]], []],
  [-1, [], [[]]],
])('takes the answer %i of an action sheet', async (answer, selected, cancelled) => {
  // 0 is the first item and must not be taken for a missing answer, while -1 runs only
  // `onCancelled`, without arguments.
  const host = fakeHost({ showActionSheetView: answer });
  const onSelected = vi.fn();
  const onCancelled = vi.fn();
  await KQActionSheet.showActionSheet('请选择核销类型', ['团购券', '代金券'], onSelected, onCancelled);
  expect(host.calls[0]?.[2]).toEqual({
    title: '请选择核销类型',
    items: [{ title: '团购券' }, { title: '代金券' }],
  });
  expect([onSelected.mock.calls, onCancelled.mock.calls]).toEqual([selected, cancelled]);
});

it('has no camera when the host cannot tell', async () => {
  const host = fakeHost({ hasBackCamera: true });
  expect(await hasBackCamera()).toBe(true);
  host.answers.hasBackCamera = null;
  expect(await hasBackCamera()).toBe(false);
  // This host is given no answer for the method at all, and that has to come out as false, not as
  // an error.
  fakeHost();
  expect(await hasBackCamera()).toBe(false);
});
