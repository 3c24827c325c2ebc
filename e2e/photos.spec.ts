/*
 * These tests sort, preview, delete, upload and zoom photos. Playwright's `tap` can't drag or
 * pinch, so `Fingers` sends raw touch events through a Chromium debugging session, and the tests
 * aim it with places measured from bounding boxes. A gesture is always `down`, then `move`, then
 * `up`, because each call starts from the places the one before has left.
 */
import type { CDPSession, Locator } from '@playwright/test';
import { expect, test } from './counter';

type Place = [x: number, y: number];

/** Fingers on the screen, each a place; they move there in steps, as real ones do. */
class Fingers {
  /**
   * Where the fingers are now; the index is the finger. It is empty while none is down.
   */
  private _at: Place[] = [];
  constructor(private readonly _session: CDPSession) {}

  async down(...at: Place[]) {
    this._at = at;
    await this._send('touchStart');
  }

  async move(...to: Place[]) {
    // The start is kept aside, since `_at` is overwritten at each step. From 100 to 180 the steps
    // are 110, 120 and so on, and the eighth lands exactly on 180.
    const from = this._at;
    for (let step = 1; step <= 8; step++) {
      this._at = from.map(([x, y], finger) => {
        // `to` needs a place for each finger that is down, in the same order.
        const [toX, toY] = to[finger] as Place;
        return [x + ((toX - x) * step) / 8, y + ((toY - y) * step) / 8];
      });
      await this._send('touchMove');
    }
  }

  async up() {
    // Emptied before sending, because a `touchEnd` must not hold any points.
    this._at = [];
    await this._send('touchEnd');
  }

  private _send(type: 'touchStart' | 'touchMove' | 'touchEnd') {
    // The index serves as the id, so that the browser knows the same finger from one event to the
    // next; a pinch depends on it.
    const touchPoints = this._at.map(([x, y], id) => ({ x, y, id }));
    return this._session.send('Input.dispatchTouchEvent', { type, touchPoints });
  }
}

async function boxOf(of: Locator) {
  // The box is null when the element isn't visible; throwing here names the locator instead of
  // failing later on a coordinate.
  const box = await of.boundingBox();
  if (!box) throw new Error(`${of} is not on the screen.`);
  return box;
}

const middleOf = async (of: Locator): Promise<Place> => {
  const { x, y, width, height } = await boxOf(of);
  return [x + width / 2, y + height / 2];
};

test('photos are added, sorted by finger and mouse, looked at and deleted', async ({
  page,
  counter,
  app,
}) => {
  const photo = (number: number) => app.getByRole('button', { name: `图片 ${number}`, exact: true });
  const order = () =>
    app
      .getByRole('listitem')
      .locator('img')
      .evaluateAll((all) => all.map((one) => /(\w+)\.svg/.exec((one as HTMLImageElement).src)?.[1]));
  // A busy machine hears of the finger late: what moves before the photo is lifted scrolls.
  const lifted = () => expect(app.locator('[data-lifted]')).toBeVisible();
  // The host's picker lies outside the app, so its buttons are looked for in `page`.
  const choose = async (...titles: string[]) => {
    for (const title of titles) await page.getByRole('button', { name: title, exact: true }).click();
    await page.getByRole('button', { name: '完成' }).click();
  };
  void counter.open('//sample/photos');
  await app.getByRole('button', { name: '添加图片' }).click();
  await choose('苹果', '绿茶', '送货单');
  // One photo was there already, so the fourth shows that all three have arrived.
  await expect(photo(4)).toBeVisible();
  expect(await order()).toEqual(['shelf', 'apple', 'tea', 'invoice']);
  // A device path and an address from the network both show.
  await expect(app.getByText('无法显示')).toHaveCount(0);

  const fingers = new Fingers(await page.context().newCDPSession(page));
  await fingers.down(await middleOf(photo(4)));
  await lifted();
  await fingers.move(await middleOf(photo(1)));
  await fingers.up();
  // Polled, as the new order may settle a little after the finger is lifted.
  await expect.poll(order).toEqual(['invoice', 'shelf', 'apple', 'tea']);

  await page.mouse.move(...(await middleOf(photo(1))));
  await page.mouse.down();
  await lifted();
  await page.mouse.move(...(await middleOf(photo(2))), { steps: 8 });
  await page.mouse.up();
  await expect.poll(order).toEqual(['shelf', 'invoice', 'apple', 'tea']);
  // Three photos added together count as one change, and each of the two sortings as another.
  await expect(app.getByLabel('修改次数')).toHaveText('3');

  await photo(2).click();
  await expect(page.getByRole('dialog', { name: '图片预览' })).toContainText('2/4');
  await counter.back();
  await app.getByRole('button', { name: '删除图片 1' }).click();
  await expect.poll(order).toEqual(['invoice', 'apple', 'tea']);

  await counter.set('photoUpload', false);
  await app.getByRole('button', { name: '添加图片' }).click();
  await choose('会员');
  await expect(app.getByText('图片上传失败：图片服务器没有响应')).toBeVisible();
  // The upload has to work again before the retry, which asks for a photo once more.
  await counter.set('photoUpload', true);
  await app.getByRole('button', { name: '上传失败，重试' }).click();
  await choose('会员');
  await expect.poll(order).toEqual(['invoice', 'apple', 'tea', 'member']);
});

test('a photo is zoomed at the fingers and never leaves its frame', async ({ page, counter, app }) => {
  void counter.open('//sample/photos');
  const frame = app.getByRole('region', { name: '大图' });
  const photo = app.getByRole('img', { name: '第一张图片' });
  // Waits until the page has opened.
  await frame.hover();
  // Measured once, after opening: all places and sizes below are relative to this box.
  const whole = await boxOf(frame);
  const place = async () => {
    const { x, y, width } = await boxOf(photo);
    // Gives the left and top offset in pixels and the width as a multiple of the frame's, rounded
    // to tenths so that fractions of a pixel don't matter.
    return [x - whole.x, y - whole.y, width / whole.width].map((value) => Math.round(value * 10) / 10);
  };
  const at = (x: number, y: number): Place => [whole.x + whole.width * x, whole.y + whole.height * y];
  const fingers = new Fingers(await page.context().newCDPSession(page));

  await fingers.down(at(0.5, 0.5));
  await fingers.move(at(0.5, 0.9));
  await fingers.up();
  // At its whole size the photo fills the frame, so one finger can't move it.
  expect(await place()).toEqual([0, 0, 1]);

  await fingers.down(at(0.4, 0.5), at(0.6, 0.5));
  // The fingers go from 0.2 to 0.4 of the width apart, which doubles the photo.
  await fingers.move(at(0.3, 0.5), at(0.7, 0.5));
  await fingers.up();
  const [, , scale] = await place();
  expect(scale).toBe(2);

  await fingers.down(at(0.5, 0.5));
  await fingers.move(at(1.4, 1.4));
  await fingers.up();
  // Pulled far to the right and down, the photo stops where its top left corner meets the frame's;
  // otherwise a gap would show.
  expect(await place()).toEqual([0, 0, 2]);

  await page.mouse.dblclick(...at(0, 0));
  // Zooming at the corner leaves that corner in place, while the scale goes from 2 to 2.4.
  expect(await place()).toEqual([0, 0, 2.4]);
});
