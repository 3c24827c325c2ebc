/*
 * Follows one field through three openings of its keypad, each closed in another way, and compares
 * the whole sequence of reports. `stock` puts the current value into each closing report, which
 * shows whose callback was called.
 */
import { expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { NumberKeyboardTextField } from './number_keyboard_text_field';

it('tells what was typed since the keypad opened, and nothing without a key or after the way back', async () => {
  const reports: unknown[] = [];
  const stock = (value: string) => (
    <Layers stack={appLayers}>
      <NumberKeyboardTextField
        value={value}
        maxValue={99999}
        precision={0}
        onChanged={(text) => reports.push(text)}
        onDismiss={(typed) => reports.push([value, typed])}
      />
    </Layers>
  );
  const screen = render(stock('96'));
  const tapBeside = () =>
    userEvent.click(document.querySelector('[data-barrier]') as Element, { position: { x: 900, y: 9 } });
  await page.getByRole('button', { name: '96' }).click();
  // Drawn anew while the keypad is open: the report below carries 94, so the newest callback is
  // used, not the one from the opening.
  screen.rerender(stock('94'));
  await tapBeside();
  await expect.poll(() => reports).toEqual([['94', null]]);

  reports.length = 0;
  await page.getByRole('button', { name: '94' }).click();
  await page.getByRole('button', { name: '删除' }).click();
  await page.getByRole('button', { name: '0', exact: true }).click();
  await tapBeside();
  // From 94, deleting leaves 9 and the 0 makes 90; closing then repeats the last text.
  await expect.poll(() => reports).toEqual(['9', '90', ['94', '90']]);

  reports.length = 0;
  await page.getByRole('button', { name: '94' }).click();
  await page.getByRole('button', { name: '5', exact: true }).click();
  appLayers.dismissTop();
  await expect.poll(() => reports).toEqual(['945', ['94', null]]);
  await expect.element(page.getByRole('button', { name: '94' })).toBeVisible();
});
