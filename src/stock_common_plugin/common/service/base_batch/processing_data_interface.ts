type Json = Record<string, unknown>;

/** How a kind of order with many lines is sent: in parts, as a task of the server. */
export interface ProcessingDataInterface {
  /** Begins the task, with the header of the order. */
  readonly requestTaskIdApi: string;
  readonly requestTaskIdParams: Json;
  /** Takes a part of the lines, with these parameters beside it. */
  readonly itemsUploadApi: string;
  readonly itemsUploadParams?: Json | null;
  /** The lines that have changed, in parts (`SupplyBatchUtil.spiltItems`). */
  readonly items: Json[][];
  /** The key under which each line names the task, where it has to. */
  readonly itemTaskIdKey?: string | null;
  /** Each line has an "idempotent_no" of its own. */
  readonly areItemsNumbered?: boolean;
  /** How the parts are numbered; 1, 2 and so on by default. */
  batchNoOf?(number: number): unknown;
  /** A part travels as a text. */
  readonly itemsJsonEncode: boolean;
  readonly itemsTaskIdKey: string;
  /** The flag of the first part. */
  readonly itemsStartKey: string;
  /** The flag of the last part. */
  readonly itemsFinishKey: string;
  /** Tells how far the task is. */
  readonly taskStatusApi: string;
  /** The key of the task when it is asked for. */
  readonly taskIdQueryKey: string;
  /** Lists the lines that the server has refused. */
  readonly queryTaskFailReasonApi: string;
}
