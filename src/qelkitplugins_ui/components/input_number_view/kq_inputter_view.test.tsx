/*
 * Checks what the amount box reports and shows for typed and starting values, and that a redraw by
 * its owner loses nothing. The table's rows run through one test body, each with a new controller.
 */
import { expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { TextEditingController } from '@/toolkit/text';
import { KQInputterView } from './kq_inputter_view';

// One report follows each accepted edit. The seventh digit makes 1234567, which is lowered to
// 999999. In "1.234" the point reports "1" again, and the 4, a third decimal, is refused without a
// report.
it.each([
  { typed: '1234567', reports: ['1', '12', '123', '1234', '12345', '123456', '999999'] },
  { typed: '1.234', reports: ['1', '1', '1.2', '1.23'] },
  { typed: '.', reports: [''], shows: '.' },
  { value: '2', typed: '{Control>}a{/Control}.', reports: [''], shows: '.' },
  { typed: '.{Tab}', reports: [''] },
  { value: '5', typed: '{Backspace}', reports: [''] },
  { value: '-5', typed: '', reports: [], shows: '0' },
  { value: '1000000', typed: '', reports: [], shows: '999999' },
])(
  'starting with "$value", typing "$typed" reports $reports',
  async ({ value = '', typed, reports, shows }) => {
    const controller = new TextEditingController();
    const reported: string[] = [];
    render(
      <KQInputterView
        controller={controller}
        type="White"
        maxValue="999999"
        value={value}
        onChanged={(text) => reported.push(text)}
      />,
    );
    await page.getByLabelText('金额').click();
    if (typed) await userEvent.keyboard(typed);
    expect(reported).toEqual(reports);
    // A row needs "shows" where the field differs from the last report, as with a lone point, or
    // where there is no report at all.
    await expect.element(page.getByLabelText('金额')).toHaveValue(shows ?? reports[reports.length - 1]);
  },
);

it('keeps what is typed when its owner makes a new controller at each drawing', async () => {
  const draw = () => (
    <KQInputterView
      controller={new TextEditingController()}
      type="White"
      maxValue="999999"
      value="5"
      onChanged={() => {}}
    />
  );
  const { rerender } = render(draw());
  const field = page.getByLabelText('金额');
  await field.click();
  await userEvent.keyboard('{End}0');
  // This hands over a second, empty controller. The box stays with its first, so 5, 0 and 1 end up
  // as 501.
  rerender(draw());
  await userEvent.keyboard('1');
  await expect.element(field).toHaveValue('501');
});
