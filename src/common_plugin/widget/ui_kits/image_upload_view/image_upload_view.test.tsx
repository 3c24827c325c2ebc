/*
 * Tests the picture grid against a fake host that answers `selectPic` and `previewPic`. `Owner`
 * holds the addresses as a page would and records each reported list in `reports`. The tests
 * compare that record with the calls that reached the host. Both `reports` and the layer stack are
 * shared by all tests and are emptied after each one.
 */
import { useState } from 'preact/compat';
import { afterEach, expect, it, onTestFinished, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { HostError } from '@/toolkit/host_link';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { appLayers, Layers, openLayer } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { ImageUploadView } from './image_upload_view';

const reports: string[][] = [];

/**
 * The view draws only the addresses it is given, so each report must be stored and passed back
 * before the next step can build on it.
 */
function Owner({ first, maxNum }: { first: string[]; maxNum: number }) {
  const [urls, setUrls] = useState(first);
  const change = (next: string[]) => {
    reports.push(next);
    setUrls(next);
  };
  return <ImageUploadView urls={urls} onChanged={change} maxNum={maxNum} bizType="sku" />;
}

function show(first: string[], maxNum = 5) {
  const screen = render(
    <Layers stack={appLayers}>
      <Owner first={first} maxNum={maxNum} />
    </Layers>,
  );
  // The exact match matters: `图片 1` is also part of the delete button's name, `删除图片 1`.
  return { screen, button: (name: string) => screen.getByRole('button', { name, exact: true }) };
}

afterEach(() => {
  reports.length = 0;
  appLayers.closeAll();
});

it('places chosen pictures behind the others, in their order and with one report', async () => {
  // The empty address in the first list is dropped before counting, so 4 - 1 = 3 pictures are
  // asked for. The reply repeats addresses on purpose: duplicates must stay separate pictures.
  const host = fakeHost({ selectPic: { imageUrls: ['B', 'A', 'B'] } });
  const { button } = show(['A', ''], 4);
  await button('添加图片').click();
  await expect.element(button('图片 4')).toBeVisible();
  expect(reports).toEqual([['A', 'B', 'A', 'B']]);
  expect(host.calls).toEqual([
    ['image_upload_channel', 'selectPic', { maxNum: 3, selectType: '0', bizType: 'sku' }],
  ]);
  expect(button('添加图片').query()).toBeNull();

  await button('删除图片 2').click();
  // Only the second of `A, B, A, B` goes; the other `B` stays, since deleting goes by index and
  // not by address.
  expect(reports[1]).toEqual(['A', 'A', 'B']);
  await expect.element(button('添加图片')).toBeVisible();
});

it('keeps what is deleted while others are uploaded, and starts no second upload', async () => {
  // Holds the host's reply back until the test calls `arrive`, which leaves time to tap and delete
  // during the upload.
  let arrive = (_reply: unknown) => {};
  const host = fakeHost({ selectPic: () => new Promise((resolve) => (arrive = resolve)) });
  const { screen, button } = show(['A', 'B']);
  await button('添加图片').click();
  await button('正在上传图片').click();
  await expect.element(screen.getByText('正在上传中...')).toBeVisible();
  await button('删除图片 1').click();
  arrive({ imageUrls: ['C'] });
  // `C` is added to the list as it stands when the reply comes. Added to the list from the time of
  // the tap, it would bring `A` back.
  await expect.poll(() => reports).toEqual([['B'], ['B', 'C']]);
  expect(host.calls).toHaveLength(1);
});

it('asks anew after a minute without an answer, and still takes a late one', async () => {
  const answers: ((reply: unknown) => void)[] = [];
  fakeHost({ selectPic: () => new Promise((resolve) => answers.push(resolve)) });
  const { button } = show([]);
  await button('添加图片').click();
  // The real clock is bound before the spy replaces it; otherwise the replacement would call
  // itself without end.
  const now = performance.now.bind(performance);
  // Moves the clock on by exactly the waiting time. At least 60,000 ms have then passed since the
  // first request, which is no longer less than the limit, so the next tap asks again.
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => now() + 60_000);
  onTestFinished(() => clock.mockRestore());
  await button('正在上传图片').click();
  await expect.poll(() => answers).toHaveLength(2);
  answers[0]?.({ imageUrls: ['A'] });
  await expect.poll(() => reports).toEqual([['A']]);
  // The late answer adds its picture but must not end the waiting, because a newer request is
  // still open. Only the answer to the latest request changes the state of the cell.
  await expect.element(button('正在上传图片')).toBeVisible();
  answers[1]?.({ imageUrls: ['B'] });
  await expect.element(button('添加图片')).toBeVisible();
  expect(reports[1]).toEqual(['A', 'B']);
});

it('says when an upload fails, keeps what arrived, and tries again', async () => {
  const host = fakeHost({
    selectPic: () => {
      throw new HostError('network', '网络连接失败');
    },
  });
  const { screen, button } = show([]);
  await button('添加图片').click();
  await expect.element(screen.getByText('图片上传失败：网络连接失败')).toBeVisible();

  // An empty address stands for a picture that failed: two entries, one of them usable, give one
  // failure in the message, and `A` is still kept.
  host.answers.selectPic = { imageUrls: ['A', ''] };
  await button('上传失败，重试').click();
  await expect.element(screen.getByText('1 张图片上传失败，请重试')).toBeVisible();
  // A `null` reply counts as nothing chosen, not as a failure: the cell becomes ready again and no
  // further report is made.
  host.answers.selectPic = null;
  await button('上传失败，重试').click();
  await expect.element(button('添加图片')).toBeVisible();
  expect(reports).toEqual([['A']]);
});

it('shows all pictures from the tapped one on', async () => {
  const host = fakeHost({ previewPic: null });
  const { button } = show(['A', 'B']);
  await button('图片 2').click();
  // The host gets the whole list and an index from 0, so the button named 2 sends 1.
  expect(host.calls).toEqual([['image_upload_channel', 'previewPic', { picUrlList: ['A', 'B'], index: 1 }]]);
});

it('is sorted with the keyboard too', async () => {
  const host = fakeHost();
  const { screen, button } = show(['A', 'B', 'C']);
  (button('图片 1').element() as HTMLElement).focus();
  await userEvent.keyboard(' ');
  await expect.element(screen.getByText('在第 1 个位置')).toBeInTheDocument();
  await userEvent.keyboard('{ArrowRight}');
  await expect.element(screen.getByText('在第 2 个位置')).toBeInTheDocument();
  await userEvent.keyboard(' ');
  await expect.poll(() => reports).toEqual([['B', 'A', 'C']]);
  // Sorting stays within the page and asks nothing of the host; the space bar that lifts a picture
  // must not open its preview either.
  expect(host.calls).toEqual([]);
});

it('puts a lifted picture back with Escape, and only then closes the panel around it', async () => {
  const screen = render(<Layers stack={appLayers} />);
  // The grid stands in a modal layer here, since Escape has two possible meanings only inside a
  // panel.
  openLayer(null, { kind: 'modal' }, () => <Owner first={['A', 'B']} maxNum={2} />);
  const picture = screen.getByRole('button', { name: '图片 1', exact: true });
  await expect.element(picture).toBeVisible();
  (picture.element() as HTMLElement).focus();
  await userEvent.keyboard(' ');
  await expect.element(screen.getByText('在第 1 个位置')).toBeInTheDocument();
  // While the picture is lifted, the item prevents the default action of Escape, so the panel
  // stays open. The second Escape finds nothing lifted and closes it.
  await userEvent.keyboard('{Escape}');
  await expect.element(screen.getByText('已放回原处')).toBeInTheDocument();
  await expect.element(picture).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(picture).not.toBeInTheDocument();
});
