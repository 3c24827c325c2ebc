import type { AiAddTestPrintResultModel } from '@/setting_common_plugin/common/model/guided_setup_models';
import type { Id } from '@/toolkit/model';

export type TaskStatus = 'pending' | 'success' | 'failure';

/** A ticket that was sent to the printer as a test. */
export interface PrintTaskItem {
  taskId: Id;
  status: TaskStatus;
  templateName: string | null;
  failReason: string | null;
}

export const pendingTask = (taskId: Id): PrintTaskItem => ({
  taskId,
  status: 'pending',
  templateName: null,
  failReason: null,
});

/** The tasks after an answer of the server: what it names neither as failed nor as printing is printed. */
export function updatedTasks(
  tasks: readonly PrintTaskItem[],
  { failDetails, printingDetails }: AiAddTestPrintResultModel,
): PrintTaskItem[] {
  return tasks.map((task) => {
    const isIt = (detail: { taskId: Id | null }) => detail.taskId === task.taskId;
    const printing = printingDetails.find(isIt);
    if (printing) return { ...task, status: 'pending', templateName: printing.templateName };
    const failed = failDetails.find(isIt);
    if (!failed) return { ...task, status: 'success' };
    const { templateName, failReason } = failed;
    return { ...task, status: 'failure', templateName, failReason: failReason ?? '打印失败' };
  });
}

/** What still prints when nobody waits any longer counts as printed, unless the server has never answered. */
export const timedOutTasks = (tasks: readonly PrintTaskItem[], isAnswered: boolean): PrintTaskItem[] =>
  tasks.map((task) => {
    if (task.status !== 'pending') return task;
    if (isAnswered) return { ...task, status: 'success' };
    return { ...task, status: 'failure', failReason: '未收到打印结果，请检查网络' };
  });
