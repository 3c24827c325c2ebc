/*
 * Drives the stepper in a real browser through its buttons, its text field and its keypad, and
 * compares the shown number with the reports that its owner gets. Most tests mount it under an
 * owner that stores each report and redraws, with a controller that the test can also write to.
 * The tests about scans and refused numbers leave the controller out and redraw with a new `value`
 * themselves, because only then does the field follow its owner.
 */
import { useState } from 'preact/compat';
import { expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { TextEditingController } from '@/toolkit/text';
import { wait } from '@/toolkit/wait';
import { KQStepperView, type KQStepperViewProps } from './kq_stepper_view';

const field = page.getByRole('textbox', { name: '数量', includeHidden: true });
const button = (name: string) => page.getByRole('button', { name, exact: true });
const type = (text: string) => userEvent.keyboard(text);

interface OwnerProps extends Partial<KQStepperViewProps> {
  reports: string[];
}

/** Draws itself anew at each report. */
function Owner({ reports, ...props }: OwnerProps) {
  // With a controller this state does not set the field after the first drawing. It still reaches
  // the stepper as the owner's number.
  const [value, setValue] = useState(props.value ?? '12');
  const change = (text: string) => {
    reports.push(text);
    setValue(text);
  };
  // `value` and `onChanged` come after the spread, so a test's props can replace the bounds and
  // the type but not the recording of reports.
  return (
    <KQStepperView type="Square" minValue="0" maxValue="999" {...props} value={value} onChanged={change} />
  );
}

function show(props: Partial<KQStepperViewProps> = {}) {
  const reports: string[] = [];
  const controller = new TextEditingController();
  const screen = render(
    <Layers stack={appLayers}>
      <Owner controller={controller} reports={reports} {...props} />
    </Layers>,
  );
  return { reports, controller, screen };
}

// A step adds or takes 1 and is then clamped: 998.5 goes to 999.5 and ends at 999, 0.5 goes to
// -0.5 and ends at 0 unless there is no lower bound. An empty text counts as 0, so plus gives 1,
// but with `allowEmpty` the first plus gives 0.
it.each([
  { value: '2.5', press: '增加', becomes: '3.5' },
  { value: '0.1', press: '增加', becomes: '1.1' },
  { value: '0.5', press: '减少', becomes: '0' },
  { value: '0.5', press: '减少', minValue: '', becomes: '-0.5' },
  { value: '998.5', press: '增加', becomes: '999' },
  { value: '', press: '增加', becomes: '1' },
  { value: '', press: '增加', becomes: '0', allowEmpty: true },
])('$value $press gives $becomes', async ({ press, becomes, ...props }) => {
  const { reports } = show(props);
  await button(press).click();
  await expect.element(field).toHaveValue(becomes);
  expect(reports).toEqual([becomes]);
});

// The start value 0 is clamped to 3, which is at the lower bound and above the upper one, so both
// buttons are disabled. The clicks are forced because the browser driver would otherwise wait for
// an enabled button.
it('disables the button at a bound, and lets the lower bound win', async () => {
  const { reports, controller } = show({ value: '0', minValue: '3', maxValue: '2' });
  await expect.element(field).toHaveValue('3');
  await expect.element(button('减少')).toHaveAttribute('aria-disabled', 'true');
  await button('减少').click({ force: true });
  await button('增加').click({ force: true });
  expect(reports).toEqual([]);
  // An empty text compares with no bound, so the minus is enabled again. With `allowEmpty` it
  // would stay disabled.
  controller.text = '';
  await expect.element(button('减少')).toHaveAttribute('aria-disabled', 'false');
});

it('counts from a number that nobody knows only once it has been typed', async () => {
  const { reports } = show({ value: '', allowEmpty: 'unknown' });
  for (const name of ['减少', '增加']) await button(name).click({ force: true });
  expect(reports).toEqual([]);
  await field.click();
  await type('7');
  await button('增加').click();
  expect(reports).toEqual(['7', '8']);
});

// A number over the bound is replaced at once and the caret goes to its end: 1342 becomes 999 with
// the caret at 3. An emptied field is filled with 0, or with the lower bound, and that text is
// selected, so the next 5 gives 5 and not 05 or 15. A refused character reports nothing. A point
// at the end stays while typing and goes when the field is left; a point alone is not reported
// until then, and becomes 0.
it.each([
  { typed: '9', reports: ['129'] },
  { typed: '99', reports: ['129', '999'] },
  { typed: '999', reports: ['129', '999', '999'] },
  { typed: '{ArrowLeft}34', reports: ['132', '999'], caret: 3 },
  { typed: '{ArrowLeft}{ArrowLeft}3{Delete}4', maxValue: '', reports: ['312', '32', '342'], caret: 2 },
  { typed: '{Backspace}{Backspace}5', reports: ['1', '0', '5'] },
  { typed: '{Backspace}{Backspace}5', minValue: '1', reports: ['1', '1', '5'] },
  { typed: '.x5', reports: ['12.', '12.5'] },
  { typed: '.{Tab}', reports: ['12.', '12'] },
  { typed: '.5', decimalRange: 0, reports: ['125'] },
  { typed: '{Control>}a{/Control}.{Tab}', reports: ['0'] },
])('typing $typed reports $reports', async ({ typed, reports, caret, ...props }) => {
  const shown = show(props);
  await field.click();
  // A click may put the caret anywhere in the number, and the cases count from its end.
  await type('{End}');
  await type(typed);
  expect(shown.reports).toEqual(reports);
  await expect.element(field).toHaveValue(reports[reports.length - 1]);
  if (caret) expect((field.element() as HTMLInputElement).selectionStart).toBe(caret);
});

// Keys change only the shown text; bounds and report wait until the keypad closes. The 7 is
// refused because one decimal is allowed, and five deletions take 12.5 down to 0, which may stand
// there although the lower bound is 1.
it('opens the keypad beside a read-only field; a tap beside the keypad reports the number', async () => {
  const { reports } = show({ readOnly: true, minValue: '1', decimalRange: 1 });
  await field.click();
  await button('.').click();
  await button('5').click();
  await button('7').click();
  await expect.element(field).toHaveValue('12.5');
  for (let taps = 0; taps < 5; taps++) await button('删除').click();
  await expect.element(field).toHaveValue('0');
  expect(reports).toEqual([]);
  await type('7');
  await userEvent.click(document.querySelector('[data-barrier]') as Element, { position: { x: 900, y: 9 } });
  await expect.element(button('5')).not.toBeInTheDocument();
  expect(reports).toEqual(['7']);
});

/** Its number comes from an order. */
const Line = ({ value, reports }: { value: string; reports: string[] }) => (
  <Layers stack={appLayers}>
    <KQStepperView
      {...{ type: 'Square', minValue: '0', maxValue: '999', readOnly: true, value }}
      onChanged={(text) => reports.push(text)}
    />
  </Layers>
);

// The owner's number rises from 1 to 2 while the keypad is open, and the difference of 1 is added
// to the typed text: 12 becomes 13, and "1." counts as 1 and becomes 2. The keypad itself still
// holds 12, so a 5 typed afterwards gives 125, not 135.
it.each([
  ['adds a scan to what was typed into the keypad', '2', '13', '', '13'],
  ['adds a scan also after a point', '.', '2', '', '2'],
  ['takes what is typed after the scan as it stands', '2', '13', '5', '125'],
])('%s', async (_, typed, withScan, typedAfter, sum) => {
  const reports: string[] = [];
  const screen = render(<Line value="1" reports={reports} />);
  await field.click();
  await button(typed).click();
  screen.rerender(<Line value="2" reports={reports} />);
  await expect.element(field).toHaveValue(withScan);
  await type(`${typedAfter}{Enter}`);
  // The report comes when the keypad has closed, which may be after the key press returns, so it
  // is polled for.
  await expect.poll(() => reports).toEqual([sum]);
  await expect.element(field).toHaveValue(sum);
});

it('takes hardware keys in the keypad, but no scan', async () => {
  const { reports } = show({ readOnly: true });
  await field.click();
  await type('{Backspace}');
  // All at once: a busy machine types slower than a scan gun.
  for (const key of [...'6901234567892', 'Enter'])
    document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
  // Without this pause the next check could pass before a digit of the burst had reached the
  // field.
  await wait(100);
  await expect.element(field).toHaveValue('1');
  await type('4.');
  await expect.element(field).toHaveValue('14.');
  await type('{Enter}');
  await expect.element(button('5')).not.toBeInTheDocument();
  expect(reports).toEqual(['14']);
});

// The last rerender removes the stepper but leaves the layers standing. Closing the keypad still
// settles the number, so the typed 125 is reported even though its field is gone.
it('closes keypad and barrier when the field disappears, and keeps the number', async () => {
  const { reports, screen } = show({ readOnly: true });
  await field.click();
  await button('5').click();
  screen.rerender(
    <Layers stack={appLayers}>
      <p>Another page</p>
    </Layers>,
  );
  await expect.element(button('5')).not.toBeInTheDocument();
  expect(document.querySelector('[data-barrier]')).toBeNull();
  expect(reports).toEqual(['125']);
});

// Covers three moments when the owner's number meets the shown one: after a button, during typing
// in the field, and with the keypad open.
it('follows its owner without a controller, but not while somebody types', async () => {
  const reports: string[] = [];
  const stepper = (props: Partial<KQStepperViewProps>) => (
    <Layers stack={appLayers}>
      <KQStepperView
        type="Square"
        value=""
        minValue="0"
        maxValue="9"
        onChanged={(text) => reports.push(text)}
        {...props}
      />
    </Layers>
  );
  // More than is allowed now: what is shown must be what the order has.
  const screen = render(stepper({ value: '20' }));
  await expect.element(field).toHaveValue('20');
  screen.rerender(stepper({ value: '4' }));
  await button('增加').click();
  await expect.element(field).toHaveValue('5');
  // The owner has refused it.
  screen.rerender(stepper({ value: '4' }));
  await expect.element(field).toHaveValue('4');

  // The deletion leaves a selected 0, which the 7 replaces. The owner's 3 has to wait until Tab
  // takes the focus away.
  await field.click();
  await type('{End}{Backspace}7');
  screen.rerender(stepper({ value: '3' }));
  await expect.element(field).toHaveValue('7');
  await type('{Tab}');
  await expect.element(field).toHaveValue('3');

  // From here on only reports from the keypad count.
  reports.length = 0;
  const tapBeside = () =>
    userEvent.click(document.querySelector('[data-barrier]') as Element, { position: { x: 900, y: 9 } });
  // The first visit to the keypad ends without a key and must report nothing: settling 20 would
  // report 9, the upper bound.
  screen.rerender(stepper({ value: '20', readOnly: true }));
  await field.click();
  await tapBeside();
  await field.click();
  for (const key of ['删除', '删除', '6']) await button(key).click();
  // The owner's number falls from 20 to 2. Only a rise is added to what was typed, so the 6 stays.
  screen.rerender(stepper({ value: '2', readOnly: true }));
  await expect.element(field).toHaveValue('6');
  await tapBeside();
  await expect.poll(() => reports).toEqual(['6']);
});

// With `keyboardEdit` false the field is disabled, so a tap reaches neither `inputClick` nor the
// keypad. The caller's function gets the element of the whole stepper, a DIV, and no layer opens.
it('without typing only the buttons work; a caller can bring its own keypad', async () => {
  const clicks: string[] = [];
  const { screen } = show({
    keyboardEdit: false,
    readOnly: true,
    inputClick: () => clicks.push('tap'),
  });
  await field.click({ force: true });
  expect(clicks).toEqual([]);
  // Otherwise the `field` locator would match two steppers.
  screen.unmount();
  show({ readOnly: true, inputClick: ({ tagName }) => clicks.push(tagName) });
  await field.click();
  expect(clicks).toEqual(['DIV']);
  expect(appLayers.standing()).toEqual([]);
});
