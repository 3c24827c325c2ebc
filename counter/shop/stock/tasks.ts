import { readJson } from '@/toolkit/host_link';
import { allOrNothing } from '../../host/live';
import { setting } from '../../host/settings';
import { type Params, pageOf, Refusal, records, refuse, serverApis } from '../shop';

/** Something that the server does after it has answered: a long order, or the revert of one. */
export interface Task {
  id: number;
  /** Under which the app asks for it. */
  key: string;
  kind: string;
  header: Params;
  /** The lines of a long order, as they were uploaded in parts. */
  items: Params[];
  /** All lines have come. */
  isComplete: boolean;
  /** How often the app has asked since then. */
  asked: number;
  /** Null as long as it is under way. */
  end: { ok: boolean; message: string; refused: Params[]; result?: unknown } | null;
}

const tasks = records<Task>('tasks', () => []);

const questions = setting({
  name: 'taskQuestions',
  title: '后台任务在查询几次后完成',
  initial: 3,
});

/** Does what the task is for, or refuses, as a server API does. */
type Run = (header: Params, items: Params[]) => unknown;
const runs = new Map<string, Run>();

/** Declares a kind of task; the function that it gives begins one, and answers with its key. */
export function taskKind(kind: string, run: Run) {
  runs.set(kind, run);
  return (header: Params, isComplete = false): string => {
    const key = `${kind}-${tasks.rows.length + 1}`;
    tasks.add({ key, kind, header, items: [], isComplete, asked: 0, end: null });
    return key;
  };
}

const taskOf = (params: Params) => {
  const key = params.task_key ?? params.task_id ?? params.task_no ?? params.serial_no;
  return tasks.rows.find((task) => task.key === key) ?? refuse(404, `没有找到任务 ${key}`);
};

/** How a task has ended, or null. It ends once, at the question that the setting says. */
export function askFor(params: Params): Task['end'] {
  const task = taskOf(params);
  if (task.end || !task.isComplete || task.asked++ < questions.value) return task.end;
  try {
    const run = () => runs.get(task.kind)?.({ ...task.header }, [...task.items]) ?? null;
    const { result } = allOrNothing(run);
    task.end = { ok: true, message: '', refused: [], result };
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    const { errorItems = [] } = (error.errorData ?? {}) as { errorItems?: Params[] };
    task.end = { ok: false, message: error.message, refused: errorItems };
  }
  return task.end;
}

function upload(params: Params) {
  const task = taskOf(params);
  const { items, started, start = started, finished, finish = finished } = params;
  if (task.isComplete) refuse(400, '任务已提交，不能再上传商品');
  if (start) task.items = [];
  task.items = [...task.items, ...(typeof items === 'string' ? (readJson(items) as Params[]) : items)];
  task.isComplete = finish === true;
  return true;
}

function status(params: Params) {
  const end = askFor(params);
  if (!end) return { status: 'HANDLING' };
  return { status: end.ok ? 'HANDLED' : 'FAILED' };
}

/** Of each refused line the app is told no more than which it is, and why; without any, why all was refused. */
function refusedLines(params: Params) {
  const { end } = taskOf(params);
  if (end?.message && end.refused.length === 0) refuse(400, end.message);
  const { items } = pageOf(end?.refused ?? [], params, ({ skuId, errorMsg }) => ({ skuId, errorMsg }));
  return { msg: end?.message ?? null, errorItems: items };
}

export default serverApis({
  'korvex.retail.stock.check.add.orderitemsubmit/1.0.0': upload,
  'korvex.retail.stock.create.receivingitems/1.0.0': upload,
  'korvex.retail.scm.update.outinsubmititem/1.0.0': upload,
  'korvex.retail.stock.biz.goodsapply.api.commit.updated/1.0.0/items': upload,

  'korvex.retail.stock.check.add.querytempstatus/1.0.0': status,
  'korvex.retail.stock.biz.goodsapply.api.task/1.0.0/status': status,

  'korvex.retail.stock.check.query.queryskuerror/1.0.0': refusedLines,
  'korvex.retail.stock.receiving.erroritem/1.0.0/query': refusedLines,
  'korvex.retail.stock.batch.errormsg/1.0.0/query': refusedLines,
});
