import { HostError, readJson, writeJson } from '@/toolkit/host_link';
import { withFaults } from '../host/faults';
import { allOrNothing } from '../host/live';
import { twin } from '../host/twin';
import { apiOf } from '../shop';
import { keptToday, type Params, Refusal, refuse } from '../shop/shop';

/** The replies of all calls that have changed something, by their "idempotent_no". */
const booked = keptToday<Record<string, string>>('booked', () => ({}));

/** As the server writes it: an empty list is null, and what has no value is left out. */
function asSent(value: unknown): unknown {
  if (Array.isArray(value)) return value.length > 0 ? value.map(asSent) : null;
  if (value === null || typeof value !== 'object') return value;
  const entries = Object.entries(value).map(([key, own]) => [key, asSent(own)]);
  return Object.fromEntries(entries.filter(([, own]) => own !== null));
}

/** A call that comes a second time, because the reply to the first was lost, gets that reply and changes nothing. */
function ask(path: string, params: Params) {
  const api = apiOf(path) ?? refuse(404, `演示店铺没有接口 ${path}`);
  const number = params?.idempotent_no && `${path} ${params.idempotent_no}`;
  const first = number && booked.value[number];
  if (first) return readJson(first);
  const { result, hasChanged } = allOrNothing(() => api(params ?? {}));
  if (number && hasChanged) booked.value[number] = writeJson(result);
  return result;
}

/** What becomes of an id that a page doesn't know. */
const NOTHING: unknown[] = [0, '', 'null', 'undefined', 'NaN'];

/** Where that has a meaning. */
const MAY_BE_NOTHING = new Set([
  // The top group; all goods, all tables; a device that is one unit.
  ...['parent_id', 'data_id', 'sub_data_id', 'table_id', 'secondary_unit_id'],
  // A search that was emptied finds all.
  'name_or_no',
  // How many, not which one.
  'material_with_bom_no',
  // Of a coupon that was verified without an order.
  'korvex.retail.third.coupon.operate.revert/1.0.0 order_no',
  // Of a part of each member's profile that has none.
  'attribute_value_list attribute_id',
  // Of a print rule for all tables.
  'table_rel_list group_id',
]);

/**
 * Refuses ids and numbers of nothing, however deep they stand: a real server could take them for something else.
 * `place` is the path of the API, and further down the key that they stand under.
 */
function checkIds(place: string, params: Params, isTop = true) {
  for (const [key, value] of Object.entries(params ?? {})) {
    const values = [value].flat();
    for (const one of values) if (typeof one === 'object') checkIds(key, one, false);
    if (!/_(id|ids|no)$/.test(key) || [key, `${place} ${key}`].some((name) => MAY_BE_NOTHING.has(name)))
      continue;
    // NaN travels as null. At the top the app sends no other.
    if (values.some((one) => NOTHING.includes(one) || (isTop && one === null)))
      refuse(400, `${key} 没有值：${value}`);
  }
}

function refusalOf(path: string, error: unknown) {
  if (error instanceof Refusal)
    return { code: error.code, message: error.message, result: null, error_data: error.errorData };
  console.error(`The demo shop failed at "${path}".`, error);
  return { code: 500, message: `演示店铺出错：${error}`, result: null, error_data: null };
}

export default twin('qel_net_plugin', {
  /** Asks the demo shop, as the host asks the server: the reply is the server's JSON text. */
  POST: async ({ path, params }) => {
    try {
      checkIds(path, params);
      const result = await withFaults(
        path,
        () => asSent(ask(path, params)),
        ({ code, message, error_data }) => new Refusal(code, message, error_data),
      );
      return writeJson({ code: 200, message: null, result, error_data: null });
    } catch (error) {
      if (error instanceof HostError) throw error;
      return writeJson(refusalOf(path, error));
    }
  },
});
