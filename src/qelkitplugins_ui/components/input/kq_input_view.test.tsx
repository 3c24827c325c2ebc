/*
 * Types into a remark box in a browser and checks both its counter and what it reports.
 */
import { expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { KQInputView } from './kq_input_view';

it('counts what is typed, and keeps what is too long', async () => {
  let remark = '';
  render(
    <KQInputView
      value={'轻'.repeat(199)}
      onChanged={(text) => {
        remark = text;
      }}
    />,
  );
  await expect.element(page.getByText('199', { exact: true })).toHaveAttribute('data-length', 'some');
  // Enter counts as one character: 199 and three more make 202, and nothing is cut off at 200.
  await userEvent.type(page.getByPlaceholder('输入备注信息'), '放{Enter}好');
  await expect.element(page.getByText('202', { exact: true })).toHaveAttribute('data-length', 'over');
  expect(remark.slice(198)).toBe('轻放\n好');
});
