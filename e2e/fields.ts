import { expect, type FrameLocator, type Locator } from '@playwright/test';
import { afterDoubleTap } from './counter';

/** Searches by the field that says `placeholder` while it is empty. */
export async function search(app: FrameLocator, word: string, placeholder = '请输入商品名称/条码') {
  const field = app.getByPlaceholder(placeholder);
  await field.fill(word);
  await field.press('Enter');
}

/** Opens the keypad of a field and enters another number there; an empty one leaves it as it is. */
export async function type(app: FrameLocator, field: Locator, text: string) {
  const shown = await field.evaluate((it) => (it instanceof HTMLInputElement ? it.value : it.textContent));
  await field.click();
  const keypad = app.getByRole('region', { name: '数字键盘' });
  const press = (key: string) => keypad.getByRole('button', { name: key, exact: true }).click();
  await afterDoubleTap();
  if (text) for (const _ of shown.trim()) await press('删除');
  for (const key of text) await press(key);
  await app.owner().page().keyboard.press('Enter');
  await expect(keypad).toBeHidden();
}
