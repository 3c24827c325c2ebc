/*
 * Sends one order again and again through `sendOnce` and compares the numbers it goes out with.
 * The mocked page in use decides which open requests a call sees, and each step relies on what the
 * steps before it left open, so their order matters.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { ServiceError } from '@/qel_net_plugin';
import { pageContainer } from '@/toolkit/page_container';
import { sendOnce } from './send_once';

const standIn = () => ({}) as typeof pageContainer.inUse;

it('keeps the number of a request without an answer, for equal ones of the same page', async () => {
  const form = standIn();
  const inUse = vi.spyOn(pageContainer, 'inUse', 'get').mockReturnValue(form);
  onTestFinished(() => inUse.mockRestore());
  // Resolves to the number on success and on failure alike, as the failure carries it out. `inUse`
  // changes during the sending, so a lost answer must be kept for the page that was there at the
  // start.
  const send = (request: object, failure?: ServiceError) =>
    sendOnce(request, async (number) => {
      // Somebody calls meanwhile, and the page of the call opens.
      inUse.mockReturnValue(standIn());
      if (failure) throw Object.assign(failure, { number });
      return number;
    })
      .catch((error) => error.number as string)
      .finally(() => inUse.mockReturnValue(form));
  const lost = () => new ServiceError({ message: '网络连接失败' });
  const order = { path: 'create', items: [{ sku_id: 9007199254740993n }] };

  // The differing `idempotent_no` is left out of the comparison, so both tries count as equal.
  const first = await send({ ...order, idempotent_no: 'a' }, lost());
  expect(await send({ ...order, idempotent_no: 'b' }, lost())).toBe(first);
  expect(await send({ ...order, items: [] })).not.toBe(first);
  expect(await send(order)).toBe(first);
  // The success before this has closed the request, so an equal one is a new order.
  expect(await send(order)).not.toBe(first);

  const refused = await send(order, new ServiceError({ code: 400, message: '库存不足' }));
  const second = await send(order, new ServiceError({ code: 504, message: '请求超时' }));
  expect(second).not.toBe(refused);
  expect(await send(order, new ServiceError({ code: -1001, message: '请求超时' }))).toBe(second);
  expect(await send(order, lost())).toBe(second);
  // That the server is busy now says nothing of the first try; that it names wrong lines does.
  const busy = new ServiceError({ code: 500, message: '系统繁忙' });
  expect(await send(order, busy)).toBe(second);
  const wrongLines = new ServiceError({ code: 400, message: '库存不足', errorDataInfo: ['苹果'] });
  // Still goes out with the old number; only its failure closes the request, which is why the next
  // try gets a new one.
  expect(await send(order, wrongLines)).toBe(second);
  const third = await send(order, lost());
  expect(third).not.toBe(second);
  inUse.mockReturnValue(standIn());
  expect(await send(order)).not.toBe(third);
});
