/*
 * Checks what openModal sends to the host and what it makes of the answers, including those that
 * are empty or fail.
 */
import { expect, it } from 'vitest';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { PresentModalType, RetailHomeChannel } from './retail_home_channel';

it('sends only what the caller gave, once for a double tap, and hands back what the modal answers', async () => {
  const host = fakeHost({ openModal: { picked: 3 } });
  const first = RetailHomeChannel.openModal('//member/association_search');
  // Same address while the first is still open, so it counts as the second tap and never reaches
  // the host.
  const doubled = RetailHomeChannel.openModal('//member/association_search');
  const right = { presentModalType: PresentModalType.right, outsideClose: false };
  const other = RetailHomeChannel.openModal('//prepay/template', { cardNo: '1' }, right);
  expect(await Promise.all([first, other])).toEqual([{ picked: 3 }, { picked: 3 }]);
  // The promise of the second tap never settles, so awaiting it would hang the test; the race
  // shows that it is still pending.
  expect(await Promise.race([doubled, 'open'])).toBe('open');
  expect(host.calls.map((call) => call[2])).toEqual([
    { url: '//member/association_search', outsideClose: true },
    { url: '//prepay/template', presentModalType: 'right', outsideClose: false, params: { cardNo: '1' } },
  ]);
});

it('takes an answer of any type, and null for none', async () => {
  for (const [openModal, answer] of [
    ['6907120000016', '6907120000016'],
    [['a'], ['a']],
    [false, false],
    [{}, null],
    [null, null],
  ]) {
    fakeHost({ openModal });
    // The same address may open again at once, because openModal forgets it when the answer is in.
    expect(await RetailHomeChannel.openModal('//scanner/scan')).toEqual(answer);
  }
  fakeHost();
  await expect(RetailHomeChannel.openModal('//scanner/scan')).rejects.toThrow();
});
