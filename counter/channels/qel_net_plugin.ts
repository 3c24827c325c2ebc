import { HostError, readJson, writeJson } from '@/toolkit/host_link';
import { withFaults } from '../host/faults';
import { allOrNothing } from '../host/live';
import { twin } from '../host/twin';
import { apiOf } from '../shop';
import { keptToday, type Params, Refusal, refuse } from '../shop/shop';

/** The replies of all calls that have changed something, by their "idempotent_no". */
const booked = keptToday<Record<string, string>>('booked', () => ({}));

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
      const result = await withFaults(
        path,
        () => ask(path, params),
        ({ code, message, error_data }) => new Refusal(code, message, error_data),
      );
      return writeJson({ code: 200, message: null, result, error_data: null });
    } catch (error) {
      if (error instanceof HostError) throw error;
      return writeJson(refusalOf(path, error));
    }
  },
});
