/*
 * These tests sell stored-value cards, singly and as a range. Card numbers come from the keyboard,
 * from the list of found cards or from the reader, and a finished sale is handed over to the host
 * under `HAND_OVER`, where the tests read it back. An emptied number field is the sign that a sale
 * was taken; a refused one keeps its numbers.
 */
import { expect, lastSent, test } from './counter';

const HAND_OVER = 'PrepayPadModuleService/addPhysicalCard';

test('a cashier finds a card by its last digits, and sells it once', async ({ page, counter, app }) => {
  const field = (name: string) => app.getByRole('textbox', { name, exact: true });
  void counter.open('//prepay/card_edit');
  await field('卡号').click();
  await page.keyboard.type('00098');
  const found = app.getByRole('button', { name: '000000000098' });
  await expect(found).toBeVisible();
  // The list of found cards must not take the focus, or the clerk couldn't type on.
  await expect(app.locator('input:focus')).toHaveValue('00098');
  // The way back closes only the list; tapping the field brings it up again for the digits that
  // are still there.
  await counter.back();
  await expect(found).toBeHidden();
  await field('卡号').click();
  await found.click();
  await expect(field('单张本金')).toHaveValue('90.00');
  await expect(app.getByRole('button', { name: /购卡客户/ })).toContainText('湖滨物业');
  // The second press comes while the first is being handled, and must not sell the card again.
  await app.getByRole('button', { name: '添加' }).dblclick({ delay: 80 });
  await expect(field('卡号')).toHaveValue('');
  expect(await counter.sent(HAND_OVER)).toHaveLength(1);
  await expect(page.getByText('储值卡 90 元 × 1')).toBeVisible();
});

test('a card is booked to the customer who was tapped; one that is read beside it is refused aloud', async ({
  counter,
  app,
}) => {
  const field = (name: string) => app.getByRole('textbox', { name, exact: true });
  void counter.open('//prepay/card_edit');
  await counter.card('000000100098');
  await field('单张本金').fill('50');
  await app.getByRole('button', { name: /卡模版/ }).click();
  await expect(app.getByRole('heading', { name: '选择卡模版' })).toBeVisible();
  // With the list of templates open, a card that is read is refused with one error sound. The
  // number read before has to remain, as the request at the end shows.
  await counter.card('6000100200300400');
  await expect.poll(() => counter.sent('retail_scanner_channel/playVoiceError')).toHaveLength(1);
  await app.getByRole('button', { name: '关闭', exact: true }).click();

  await app.getByRole('button', { name: /购卡客户/ }).click();
  const search = app.getByPlaceholder('请输入购卡客户');
  await search.fill('湖滨');
  await search.press('Enter');
  await app.getByRole('dialog').getByRole('button', { name: '湖滨物业' }).click();
  await app.getByRole('button', { name: '添加' }).click();
  // The principal goes out in hundredths: 50 becomes 5000.
  await lastSent(counter, HAND_OVER).toMatchObject({
    startCardNumber: '000000100098',
    singlePrincipal: 5000,
    itemResponse: { tag_name: '湖滨物业', is_checked: true },
  });
});

test('a range that is sold already is refused, with its numbers', async ({ counter, app }) => {
  const field = (name: string) => app.getByRole('textbox', { name, exact: true });
  const button = (name: string) => app.getByRole('button', { name, exact: true });
  void counter.open('//prepay/card_edit');
  await button('多卡销售').click();
  // The same range is sold twice: the first round empties the form, the second is refused.
  for (const isFirst of [true, false]) {
    // Three numbers from here pass 999, so the last one has a digit more: 000000001000.
    await field('起始卡号').fill('000000000998');
    await field('销售数量').fill('3');
    await expect(app.getByText('湖滨物业福利卡')).toBeVisible();
    // The host would take the keyboard away between two digits.
    expect(await counter.sent('PrepayPadModuleService/clearFocus')).toEqual([]);
    await field('单张本金').fill('19.99');
    await field('单张赠送金').fill('0.01');
    // Three cards at 19.99 plus 0.01 make 60.00.
    await expect(app.getByText('面额小计：¥60.00')).toBeVisible();
    await button('添加').click();
    if (isFirst) await expect(field('起始卡号')).toHaveValue('');
  }
  await app
    .getByRole('alertdialog', { name: /有3张卡不可售/ })
    .getByText('查看')
    .click();
  await expect(app.getByText('不可售卡号')).toBeVisible();
  await expect(app.getByRole('listitem')).toHaveCount(3);
  await button('关闭').click();
  // The refused range is still in the form, so that the clerk can correct it.
  await expect(field('起始卡号')).toHaveValue('000000000998');
});
