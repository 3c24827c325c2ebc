/*
 * Checks how an answer and then the time limit change the status of three test tickets.
 */
import { expect, it } from 'vitest';
import { AiAddTestPrintResultModel } from '@/setting_common_plugin/common/model/guided_setup_models';
import { pendingTask, timedOutTasks, updatedTasks } from './print_tasks';

it('knows from the server’s answer where each ticket stands, and gives up on none that has failed', () => {
  const answer = AiAddTestPrintResultModel.fromJson({
    task_result: false,
    fail_details: [{ task_id: 1, template_name: '购物小票', fail_reason: null }],
    printing_details: [{ task_id: '2', template_name: '退货小票' }],
  });
  // Ticket 1 is named as failed and gets the default reason for its null, 2 is still printing
  // although its id came as '2', and 3 is named nowhere and so counts as printed.
  const tasks = updatedTasks([1, 2, 3].map(pendingTask), answer);
  expect(tasks.map(({ status, failReason }) => [status, failReason])).toEqual([
    ['failure', '打印失败'],
    ['pending', null],
    ['success', null],
  ]);
  // Only the pending ticket 2 changes, to success, because the server has answered.
  expect(timedOutTasks(tasks, true).map(({ status }) => status)).toEqual(['failure', 'success', 'success']);
});
