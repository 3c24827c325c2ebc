/*
 * Types and clicks in a real search bar and compares everything it reports, in order. Each
 * callback writes a line into one shared list, so a report too many, a missing one or a wrong
 * order fails the comparison.
 */
import { expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { FocusNode, TextEditingController } from '@/toolkit/text';
import { KQSearchBar, type KQSearchBarProps } from './kq_search_bar';

/** Shows a bar and lists what it reports, in order. */
function show(props: Partial<KQSearchBarProps> = {}) {
  const reports: string[] = [];
  render(
    <KQSearchBar
      placeHolder="商品名称"
      inputingCallback={(text) => reports.push(`typing ${text}`)}
      inputSubmitted={(text) => reports.push(`submitted ${text}`)}
      clickClearCallback={() => reports.push('cleared')}
      clickCancel={() => reports.push('cancelled')}
      clickScanCallback={() => reports.push('scan')}
      {...props}
    />,
  );
  return reports;
}

const field = page.getByPlaceholder('商品名称');
const button = (name: string) => page.getByRole('button', { name });

it('reports typing, submitting, clearing and scanning, each once', async () => {
  const reports = show();
  await button('扫码').click();
  await field.click();
  // The arrows change no text and report nothing. The blank does change it, but is trimmed, so
  // "typing 茶a" comes twice.
  await userEvent.keyboard('茶a{ArrowLeft}{ArrowRight} {Enter}');
  await expect.element(button('扫码')).not.toBeInTheDocument();
  await expect.element(field).not.toHaveFocus();
  await field.click();
  await button('清空').click();
  // Pressing the button must not take the focus from the field, so that typing can go on.
  await expect.element(field).toHaveFocus();
  await expect.element(button('清空')).not.toBeInTheDocument();
  // Keyboards leave a blank behind a word, with which nothing would be found.
  expect(reports).toEqual([
    'scan',
    'typing 茶',
    'typing 茶a',
    'typing 茶a',
    'submitted 茶a',
    'typing ',
    'cleared',
  ]);
});

it('cancelling reports only itself, and swallows nothing that is typed next', async () => {
  const focusNode = new FocusNode();
  // Keeps the cancel button there from the start, before any text has been typed.
  const reports = show({ focusNode, showCancelBtnChange: true });
  await field.click();
  await button('取消').click();
  expect(focusNode.hasFocus).toBe(false);
  // Cancelling mutes the reports only while it empties the text; if the mute lasted, this letter
  // would go unreported.
  await userEvent.type(field, 'x');
  await button('取消').click();
  await expect.element(field).toHaveValue('');
  expect(reports).toEqual(['cancelled', 'typing x', 'cancelled']);
});

it('reports an initial text once, and what the owner puts into its controller', async () => {
  const textEditingController = new TextEditingController('茶');
  // The controller already holds this text, and setting it again must not add a second report: the
  // bar reports it once itself, before it subscribes.
  const reports = show({ searchText: '茶', textEditingController });
  await expect.element(button('清空')).toBeVisible();
  textEditingController.text = '6901234567892';
  await expect.element(field).toHaveValue('6901234567892');
  await button('取消').click();
  // With no fixed choice given, the button goes once it is tapped.
  await expect.element(button('取消')).not.toBeInTheDocument();
  expect(reports).toEqual(['typing 茶', 'typing 6901234567892', 'cancelled']);
});
