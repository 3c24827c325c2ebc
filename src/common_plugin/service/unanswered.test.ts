/*
 * Runs `createOnce` through a refusal, a lost answer and the clerk's two replies, counting how
 * often the creation really starts.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { ServiceError } from '@/qel_net_plugin';
import { createOnce } from './unanswered';

const DIALOG = 'qelkitplugins_ui/showNormalDialogView';

it('asks before a form creates a second one, after an answer that never came', async () => {
  const counter = demoHost();
  let created = 0;
  const create = (failure?: ServiceError) =>
    createOnce(async () => {
      created++;
      if (failure) throw failure;
    });
  await expect(create(new ServiceError({ code: 400, message: '名称重复' }))).rejects.toThrow('名称重复');
  const late = create(new ServiceError({ code: 504, message: '请求超时' }));
  await expect(late).rejects.toMatchObject({ code: 504, message: expect.stringContaining('以列表为准') });
  counter.press('取消');
  await expect(create()).rejects.toThrow('未提交');
  // The refused and the lost try; the cancelled one stopped before `create` was called.
  expect(created).toBe(2);
  counter.press('仍要提交');
  await create();
  // Asks nothing: the clerk's consent has settled the lost try, hence two dialogs in all.
  await create();
  expect(created).toBe(4);
  expect(await counter.sent(DIALOG)).toHaveLength(2);
});
