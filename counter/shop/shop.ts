import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { readJson } from '@/toolkit/host_link';
import { forgetKept, type Kept, kept } from '../host/kept';

// biome-ignore lint/suspicious/noExplicitAny: what the app sends is checked by nobody before the server reads it
export type Params = any;

/** Server APIs by path with version. What a function returns is the reply's "result". */
export type ServerApis = Readonly<Record<string, (params: Params) => unknown>>;

/**
 * Declares server APIs. One file a feature in `counter/shop/<domain>/`, as its default export:
 *
 *     export const points = records('pickup_points', () => [{ id: 1, alias: '前台' }]);
 *     export default serverApis({
 *       'korvex.retail.point.rename/1.0.0': ({ id, alias }) => {
 *         points.get(id).alias = alias || refuse(400, '请输入名称');
 *         return true;
 *       },
 *     });
 *
 * The parameters are the app's own map, an empty one when it sent none.
 */
export const serverApis = (apis: ServerApis): ServerApis => apis;

export class Refusal extends Error {
  constructor(
    readonly code: number | string,
    message: string,
    readonly errorData: unknown = null,
  ) {
    super(message);
  }
}

/** Ends a server API with a refusal: the app gets the code, the message to show and the error data. */
export function refuse(code: number, message: string, errorData: unknown = null): never {
  throw new Refusal(code, message, errorData);
}

export type Id = number | bigint;

/** The records of one kind. They are live: change a row in place, and it stays changed after a reload. */
class Records<Row extends { id: Id }> {
  /** Where the row of an id stood when it was last looked for. */
  private readonly _places = new Map<string, number>();

  constructor(
    readonly kept: Kept<Row[]>,
    private readonly _name: string,
  ) {}

  get rows(): Row[] {
    return this.kept.value;
  }

  find(id: Id | string): Row | undefined {
    const { rows } = this;
    const wanted = String(id);
    const last = rows[this._places.get(wanted) ?? -1];
    if (last && String(last.id) === wanted) return last;
    const place = rows.findIndex((row) => String(row.id) === wanted);
    this._places.set(wanted, place);
    return rows[place];
  }

  /** The record of an id; the server refuses the call when there is none. */
  get(id: Id | string): Row {
    return this.find(id) ?? refuse(404, `没有找到记录 ${id}`, { records: this._name, id });
  }

  /** For records whose numbers are made of it. */
  nextId(): Row['id'] {
    let top: Id = 0;
    for (const { id } of this.rows) if (id > top) top = id;
    return typeof top === 'bigint' ? top + 1n : top + 1;
  }

  /** Adds a record, with the next free id if it brings none. */
  add(row: Omit<Row, 'id'> & { id?: Id }): Row {
    this.rows.push({ ...row, id: row.id ?? this.nextId() } as Row);
    return this.rows.at(-1) as Row;
  }

  remove(id: Id | string) {
    this.kept.value = this.rows.filter((row) => String(row.id) !== String(id));
  }
}

/** Many lists of ids come as a text: "[1, 2]". */
export function idsOf(list: unknown): (number | bigint | string)[] {
  const read = typeof list === 'string' && list ? readJson(list) : list;
  return Array.isArray(read) ? read : [];
}

/** The page that a request asks for by "page_no" and "page_size", each row as the app gets it. */
export function pageOf<Row>(rows: readonly Row[], params: Params, toJson: (row: Row) => unknown) {
  const { page_no: page = 1, page_size: pageSize = 20 } = params;
  return {
    paginator: { page, pageSize, totalCount: rows.length },
    items: rows.slice((page - 1) * pageSize, page * pageSize).map(toJson),
  };
}

/** A moment relative to today: `moment(-1, '14:30')` is yesterday at half past two. In milliseconds. */
export function moment(days: number, time = '00:00'): number {
  const [hours, minutes] = time.split(':').map(Number);
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() + days, hours, minutes).getTime();
}

/** "2024-05-06", "2024-05-06 14:30:00" */
export const { toDate: dateText, toDateAndTime: timeText } = DateFormatUtils;

/** Dates stand relative to today, so each day has a shop of its own. */
const TODAY = `shop/${dateText(Date.now())}/`;
forgetKept((name) => name.startsWith('shop/') && !name.startsWith(TODAY));

/** Something of the shop that survives a reload, until the day is over. */
export const keptToday = <T>(name: string, first: () => T) => kept(TODAY + name, first);

/** Declares the records of one kind; `firstDay` makes those of the untouched shop, the same ones every time. */
export const records = <Row extends { id: Id }>(name: string, firstDay: () => Row[]) =>
  new Records(keptToday(name, firstDay), name);

/** Chance that falls the same way every time: `const roll = dice('orders'); roll(6)` gives 0 to 5. */
export function dice(seed: string): (sides: number) => number {
  let state = [...seed].reduce((sum, char) => (Math.imul(sum, 31) + char.charCodeAt(0)) | 0, 7);
  return (sides) => {
    state = (Math.imul(state ^ (state >>> 15), 0x2c1b3c6d) + 0x9e3779b9) | 0;
    return ((state ^ (state >>> 13)) >>> 0) % sides;
  };
}
