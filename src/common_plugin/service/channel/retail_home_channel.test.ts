import { expect, it, vi } from 'vitest';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { PresentModalType, RetailHomeChannel } from './retail_home_channel';

it('sends only what the caller gave, once for a double tap, and hands the result of the modal back', async () => {
  const host = fakeHost({ openModal: { picked: 3 } });
  const onSuccess = vi.fn();
  RetailHomeChannel.openModal('//member/association_search');
  RetailHomeChannel.openModal('//member/association_search');
  RetailHomeChannel.openModal(
    '//prepay/template',
    { cardNo: '1' },
    { presentModalType: PresentModalType.right, outsideClose: false, onSuccess },
  );
  await vi.waitFor(() => expect(onSuccess).toHaveBeenCalledWith({ picked: 3 }));
  expect(host.calls.map((call) => call[2])).toEqual([
    { url: '//member/association_search', outsideClose: true },
    { url: '//prepay/template', presentModalType: 'right', outsideClose: false, params: { cardNo: '1' } },
  ]);
});

it('reports a failure, that of the result handler included, to onError alone', async () => {
  const onError = vi.fn();
  fakeHost({ openModal: {} });
  const onSuccess = () => {
    throw new Error('No such card.');
  };
  RetailHomeChannel.openModal('//prepay/template', null, { onSuccess, onError });
  await vi.waitFor(() => expect(onError).toHaveBeenCalledWith(new Error('No such card.')));

  fakeHost();
  RetailHomeChannel.openModal('//prepay/template', null, { onSuccess, onError });
  await vi.waitFor(() => expect(onError).toHaveBeenCalledTimes(2));
  RetailHomeChannel.openModal('//prepay/template');
});
