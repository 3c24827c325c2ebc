/*
 * Tests the text field with real key presses, input method events and touches, as text, caret and
 * focus are the browser's own. `show` draws a field with a fresh controller and mocked callbacks.
 * The tests then compare three things that must agree: what the input holds, what the controller
 * holds, and what the owner was told. Typing goes through `userEvent`; compositions and touches go
 * through the DevTools protocol.
 */
import { expect, it, vi } from 'vitest';
import { cdp, page, userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import {
  FocusNode,
  hidesKeyboardWhenDragged,
  TextEditingController,
  useTextEditingController,
} from '@/toolkit/text';
import { CupertinoTextField, type CupertinoTextFieldProps } from './cupertino_text_field';
import gallery from './cupertino_text_field.gallery';
import { DecimalTextInputFormatter } from './decimal_text_input_formatter';

/**
 * The one method of the DevTools session that these tests use.
 */
interface Browser {
  send(method: string, params: object): Promise<unknown>;
}
/** What an input method does: shows what it has so far, and at last commits a text. */
const compose = (text: string) =>
  (cdp() as unknown as Browser).send('Input.imeSetComposition', {
    text,
    selectionStart: text.length,
    selectionEnd: text.length,
  });
/**
 * Ends a composition with its text. With none under way it puts the whole text in at once, over
 * the selection.
 */
const commit = (text: string) => (cdp() as unknown as Browser).send('Input.insertText', { text });

/**
 * Looked up anew at each call, so it fits whatever field the test has drawn.
 */
const input = () => page.getByRole('textbox').element() as HTMLInputElement;
const put = (start: number, end = start) => input().setSelectionRange(start, end);
const type = (text: string) => userEvent.keyboard(text);

/**
 * The given props come last and can replace the defaults, the placeholder among them.
 */
function show(props: Partial<CupertinoTextFieldProps>, text = '') {
  const controller = new TextEditingController(text);
  const onChanged = vi.fn();
  const onSubmitted = vi.fn();
  render(<CupertinoTextField {...{ controller, onChanged, onSubmitted, placeholder: 'Name', ...props }} />);
  return { controller, onChanged, onSubmitted };
}

const twoDecimals = { inputFormatters: [new DecimalTextInputFormatter(2)] };

it('refuses a bad edit as a whole, and keeps text and caret', async () => {
  const { controller, onChanged } = show(twoDecimals, '12.34');
  input().focus();
  // Caret after `12`: the 5 makes `125.34` and moves the caret to 3.
  put(2);
  await type('5');
  expect([controller.text, input().selectionStart]).toEqual(['125.34', 3]);
  await type('x');
  // Selects `.34`. The edit would make `1257,5`, which is no number, so text and selection both
  // stay. The owner hears of the one good edit alone.
  put(3, 6);
  await commit('7,5');
  expect([input().value, controller.selection]).toEqual(['125.34', { start: 3, end: 6 }]);
  expect(onChanged.mock.calls).toEqual([['125.34']]);
});

it('leaves the caret alone when its owner rewrites the text and redraws', async () => {
  const Owner = gallery.states['owner that rewrites the text'];
  render(<Owner />);
  input().focus();
  // The owner turns this into `AC`. From caret 1 the two letters give `ABBC` and caret 3; a caret
  // that jumped to the end at a redraw would give `ABCB`.
  await type('ac');
  put(1);
  await type('bb');
  expect([input().value, input().selectionStart]).toEqual(['ABBC', 3]);
});

it('lets an input method compose: Enter belongs to it, and its text is judged when it is done', async () => {
  const { controller, onChanged, onSubmitted } = show({});
  // This owner strips apostrophes, yet `ni'hao` must stay whole while it is composed: changing the
  // text then would disturb the input method.
  onChanged.mockImplementation((text: string) => {
    controller.text = text.replace("'", '');
  });
  input().focus();
  await compose("ni'hao");
  expect(input().value).toBe("ni'hao");
  // This Enter falls within the composition and must not submit. The one after the commit does.
  await type('{Enter}');
  expect(onSubmitted).not.toHaveBeenCalled();
  await commit('你好');
  expect(controller.text).toBe('你好');
  await type('{Enter}');
  expect(onSubmitted).toHaveBeenCalledExactlyOnceWith('你好');
});

it('refuses what an input method puts into a number field, once it is done', async () => {
  const { controller, onChanged } = show(twoDecimals, '15');
  input().focus();
  // Between 1 and 5. The refused 三 leaves `15` with the caret still at 1, so the 2 committed next
  // lands there and makes `125`. Only that change is told.
  put(1);
  await compose('san');
  await commit('三');
  expect([input().value, controller.text, input().selectionStart]).toEqual(['15', '15', 1]);
  await compose('2');
  await commit('2');
  expect([input().value, controller.text]).toEqual(['125', '125']);
  expect(onChanged).toHaveBeenCalledExactlyOnceWith('125');
});

it('can be emptied in the middle of a composition', async () => {
  const { controller } = show({});
  input().focus();
  await compose('ni');
  // Clearing must also drop the unfinished `ni`, or it would come back with the next letter.
  controller.clear();
  await type('a');
  expect([input().value, controller.text]).toEqual(['a', 'a']);
});

it('tells the owner of the focus, and takes it when asked before it is there', async () => {
  const focusNode = new FocusNode();
  const changes: boolean[] = [];
  focusNode.subscribe(() => changes.push(focusNode.hasFocus));
  // Asked before any field is drawn: the node keeps the wish and the field fulfils it.
  focusNode.requestFocus();
  const { onSubmitted } = show({ focusNode });
  await expect.element(page.getByRole('textbox')).toHaveFocus();
  // Enter takes the focus from the field before `onSubmitted` is called, so an owner that wants to
  // go on typing asks for it again. This short loss must not show in `changes`.
  onSubmitted.mockImplementation(() => focusNode.requestFocus());
  await type('1{Enter}');
  expect(focusNode.hasFocus).toBe(true);
  focusNode.unfocus();
  // Lets the pending notice of the lost focus arrive first.
  await Promise.resolve();
  expect(changes).toEqual([true, false]);
});

// The last value of a row is how many taps must reach `onTap`: a read-only field still passes them
// on, a disabled one does not.
it.each([
  ['read-only', { readOnly: true }, 1],
  ['disabled', { enabled: false }, 0],
])('a %s field takes no typing', async (_, props, taps) => {
  const onTap = vi.fn();
  show({ ...props, onTap }, '12');
  // Forced, as the click would otherwise wait for the disabled field to become enabled.
  await userEvent.click(page.getByRole('textbox'), { force: true });
  await type('3');
  expect([input().value, onTap.mock.calls.length]).toEqual(['12', taps]);
});

it('takes its limit off again, and checks no spelling', async () => {
  const controller = new TextEditingController('ab');
  const screen = render(<CupertinoTextField controller={controller} maxLength={2} />);
  // Redrawn without a limit, the field must accept a third letter; a limit of 2 left on the
  // element would keep it at `ab`.
  screen.rerender(<CupertinoTextField controller={controller} />);
  input().focus();
  await type('c');
  expect([controller.text, input().spellcheck]).toEqual(['abc', false]);
});

/**
 * Its text follows a value from outside, as where a number can be both typed and set elsewhere.
 */
const Quantity = ({ value }: { value: string }) => (
  <CupertinoTextField controller={useTextEditingController(value)} />
);

it('keeps what is being typed until it is left, whatever comes from outside', async () => {
  const { rerender } = render(<Quantity value="" />);
  const outside = (value: string) => {
    rerender(<Quantity value={value} />);
    return input().value;
  };
  input().focus();
  // Focus alone holds nothing back: 7 is shown, since nothing has been typed yet.
  expect(outside('7')).toBe('7');
  await type('{Backspace}1');
  // Once the user has typed, values from outside wait. Both 2 and 13 are held off, and leaving the
  // field shows the latest, 13. After that 14 shows at once.
  expect(outside('2')).toBe('1');
  await type('2');
  expect(input().value).toBe('12');
  expect(outside('13')).toBe('12');
  input().blur();
  expect(input().value).toBe('13');
  expect(outside('14')).toBe('14');
});

// The field is left once by `blur`, and focused again before it is removed. Removal must not
// count, or an owner would act on a page that is gone.
it('tells of being left, but not of going away with its page', () => {
  const onBlur = vi.fn();
  const { unmount } = render(<CupertinoTextField controller={new TextEditingController()} onBlur={onBlur} />);
  input().focus();
  input().blur();
  input().focus();
  unmount();
  expect(onBlur).toHaveBeenCalledOnce();
});

it('gives up the focus when a finger drags the form, not when it moves in the field', async () => {
  const controller = new TextEditingController();
  render(
    <div style={{ height: 200 }} {...hidesKeyboardWhenDragged}>
      <CupertinoTextField controller={controller} placeholder="Name" />
    </div>,
  );
  // One finger goes down at `y`, moves 30 px in three steps, and lifts.
  const drag = async (y: number) => {
    const finger = (type: string, ...touchPoints: object[]) =>
      (cdp() as unknown as Browser).send('Input.dispatchTouchEvent', { type, touchPoints });
    await finger('touchStart', { x: 20, y });
    for (const by of [10, 20, 30]) await finger('touchMove', { x: 20, y: y + by });
    await finger('touchEnd');
  };
  input().focus();
  // Starts inside the field, where a drag may be meant for the caret or the text.
  await drag(input().getBoundingClientRect().y + 5);
  await expect.element(input()).toHaveFocus();
  // Starts below the field, within the form of 200 px, and so must take the focus away.
  await drag(150);
  await expect.element(input()).not.toHaveFocus();
});
