import { callServer } from '@/qel_net_plugin';
import { listOf, model, rule, shownListOf, snakeKeys } from '@/toolkit/model';
import { ErrorItems } from '../../../feature/stock/model/order_error_items';
import { StockScmFlowFailedTask } from '../../model/stock_scm_flow_failed_task';

/** The server leaves the count out where there is nothing to count. */
const count = rule<number>((value) => (/^\d+$/.test(String(value)) ? Number(value) : 0)).or(0);

const StatusBar = model('FlowStatusBar', snakeKeys({ flowFailCount: count }));
const FailedTasks = model('FailedFlowTasks', { items: shownListOf(() => StockScmFlowFailedTask) });
const refusedLines = listOf(() => ErrorItems).or([]);

const page = (page_no: number) => ({ page_no, page_size: 20 });

/** The movements between stores that the server could not book by itself. */
export const StockScmService = {
  fetchErrorTaskCount: () =>
    callServer(
      'korvex.retail.stock.scm.flow.status.bar.query/1.0.0',
      { flow_type: 1 },
      (result) => StatusBar.fromJson(result ?? {}).flowFailCount,
    ),

  fetchErrorTaskList: (pageNo: number) =>
    callServer(
      'korvex.retail.stock.scm.flow.fail.query.page/1.0.0',
      { flow_type: 1, ...page(pageNo) },
      (result) => FailedTasks.fromJson(result).items,
    ),

  /** The lines that the server refused of one of them. */
  fetchErrorTaskGoodsList: (serial_no: string, pageNo: number) =>
    callServer(
      'korvex.retail.stock.scm.flow.error.items.query/1.0.0',
      { serial_no, ...page(pageNo) },
      (result) => refusedLines.read(result, 'refused lines'),
    ),
};
