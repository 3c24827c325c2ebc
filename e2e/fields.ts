import { expect, type FrameLocator, type Locator } from '@playwright/test';
import { afterDoubleTap } from './counter';

/** Searches by the field that says `placeholder` while it is empty. */
export async function search(app: FrameLocator, word: string, placeholder = '请输入商品名称/条码') {
  const field = app.getByPlaceholder(placeholder);
  await field.fill(word);
  await field.press('Enter');
}

/** The middle of a control once it stands still, for a finger that taps there whatever it hits by then. */
export async function placeOf(control: Locator): Promise<[x: number, y: number]> {
  await control.scrollIntoViewIfNeeded();
  const { x = 0, y = 0, width = 0, height = 0 } = (await control.boundingBox()) ?? {};
  return [x + width / 2, y + height / 2];
}

/** Opens the keypad of a field and enters another number there; an empty one leaves it as it is. */
export async function type(app: FrameLocator, field: Locator, text: string) {
  const shown = await field.evaluate((it) => (it instanceof HTMLInputElement ? it.value : it.textContent));
  await field.tap();
  const keypad = app.getByRole('region', { name: '数字键盘' });
  const press = (key: string) => keypad.getByRole('button', { name: key, exact: true }).tap();
  await afterDoubleTap();
  if (text) for (const _ of shown.trim()) await press('删除');
  for (const key of text) await press(key);
  await app.owner().page().keyboard.press('Enter');
  await expect(keypad).toBeHidden();
}
