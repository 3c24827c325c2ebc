/*
 * Checks that `KQLoading.during` hands on a task's plain value with a null anchor.
 */
import { expect, it } from 'vitest';
import { KQLoading } from './kq_loading';

it('runs its task without a document, for the tests of effects', async () => {
  expect(await KQLoading.during(null, () => '已保存')).toBe('已保存');
});
