/*
 * Drives the keyboard for codes by taps, by hardware keys and by a simulated scan, with and
 * without its input line. show draws it and returns a list that grows with each confirmed result,
 * so a test reads the list after its last step. Hardware keys need a short wait before the lists
 * are compared.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { connectHost, hostTransport } from '@/toolkit/host_link';
import { render } from '@/toolkit/render_for_test';
import { TextEditingController } from '@/toolkit/text';
import { wait } from '@/toolkit/wait';
import { KeyboardInput, type KeyboardInputProps } from './keyboard_input';

const noHost = hostTransport();
// The connected host outlives a test, so the one that connects its own must not leave it to the
// next.
afterEach(() => connectHost(noHost));

const key = (name: string) => page.getByRole('button', { name, exact: true });
const line = page.getByPlaceholder('请输入券码');
const waitForTyping = () => wait(100);

/** Shows a keyboard and lists what it reports. */
function show(props: Partial<KeyboardInputProps> = {}) {
  const reports: unknown[] = [];
  render(<KeyboardInput hintText="请输入券码" onConfirm={(result) => reports.push(result)} {...props} />);
  return reports;
}

it('collects a code from taps and hardware keys, and hands it over', async () => {
  const reports = show();
  // The letters start in upper case. "00", "7", "Q" and "q" make 007Qq, the deletion takes the q,
  // and the 1 completes 007Q1.
  for (const name of ['00', '7', 'ABC', 'Q', '切换大小写', 'q', '123', '删除', '1']) await key(name).click();
  await expect.element(line).toHaveValue('007Q1');
  await expect.element(line).toHaveFocus();
  // The space stays in the line and is trimmed only from the result, which is why the 2 typed
  // later gives "007Q1b 2".
  await userEvent.keyboard('b ');
  await key('确定').click();
  // Without focus on the line, hardware keys must still arrive.
  (line.element() as HTMLElement).blur();
  await userEvent.keyboard('2{Enter}');
  await waitForTyping();
  expect(reports).toEqual([
    { code: '007Q1b', input_way: 'input' },
    { code: '007Q1b 2', input_way: 'input' },
  ]);
});

it('leaves a scan to the page, which hears of it from the host, wherever the focus is', async () => {
  const reports = show();
  // The first round scans with the focus in the line, the second without it.
  for (const leave of [false, true]) {
    if (leave) (line.element() as HTMLElement).blur();
    // All at once: a busy machine types slower than a scan gun.
    for (const key of [...'6901234567892', 'Enter'])
      document.activeElement?.dispatchEvent(
        new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }),
      );
    // Without this wait the checks for an empty line and no reports could pass before a late key
    // arrives.
    await waitForTyping();
    await expect.element(line).toHaveValue('');
  }
  expect(reports).toEqual([]);
});

it('puts the next key in place of a code that its owner has selected, which only a tap sends again', async () => {
  const controller = new TextEditingController('2600');
  const reports = show({ controller });
  // The selection from 0 to 4 covers the whole text, which marks the code as done with.
  controller.edit('2600', { start: 0, end: 4 });
  await userEvent.keyboard('{Enter}');
  await waitForTyping();
  expect(reports).toEqual([]);
  await key('确定').click();
  expect(reports).toEqual([{ code: '2600', input_way: 'input' }]);
  // The 7 replaces 2600 and ends the selection, so the 8 is appended to it.
  await key('7').click();
  await key('8').click();
  await expect.element(line).toHaveValue('78');
});

it('offers the camera while it is empty, if there is one', async () => {
  // Must come before the keyboard is drawn, because the line asks for a camera when it mounts.
  connectHost({ ...noHost, call: async () => true });
  const tapScan = vi.fn();
  show({ tapScan });
  await key('扫码').click();
  await key('1').click();
  await key('清空').click();
  await expect.element(key('扫码')).toBeVisible();
  await expect.element(line).toHaveValue('');
  // The same button clears while there is text, so only the first of its two presses reaches the
  // scanner.
  expect(tapScan).toHaveBeenCalledTimes(1);
});

it('without a line hands each key to its owner', async () => {
  const keys: string[] = [];
  const reports = show({
    onlyShowKeyboard: true,
    isSupportDecimalPoint: true,
    onNumberKeyDown: (name) => keys.push(name),
    onDeleteKeyDown: () => keys.push('删除'),
  });
  await key('00').click();
  await key('.').click();
  await key('删除').click();
  await userEvent.keyboard('5.{Backspace}');
  await key('确定').click();
  await userEvent.keyboard('{Enter}');
  await waitForTyping();
  expect(keys).toEqual(['00', '.', '删除', '5', '.', '删除']);
  // The owner got the keys, so the keyboard's own text stayed empty, for the tap and for Enter
  // alike.
  const confirmed = { code: '', input_way: 'input' };
  expect(reports).toEqual([confirmed, confirmed]);
});
