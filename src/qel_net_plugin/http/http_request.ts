import { hostChannel, invoke, readJson, takes } from '@/toolkit/host_link';
import { text } from '@/toolkit/model';
import { HttpResponse } from './http_response';
import { ServiceError } from './service_error';

interface Request {
  host: null;
  path: string;
  params: Record<string, unknown> | null;
  use_velmor: boolean;
  transform: boolean;
}

const net = hostChannel('qel_net_plugin', { POST: takes<Request>().gives(text.required) });

interface PostOptions {
  /** Its null and undefined entries are removed, also for the caller. */
  params?: Record<string, unknown> | null;
  /** Which of the host's two ways to the server: false for paths with a verb behind the version. */
  useVelmor?: boolean;
}

export const HttpRequest = {
  /** Asks the server; rejects with a `ServiceError` when it refuses. */
  async post(path: string, { params = null, useVelmor = true }: PostOptions = {}): Promise<HttpResponse> {
    for (const key in params) if (params[key] === null || params[key] === undefined) delete params[key];
    const request = { host: null, path, params, use_velmor: useVelmor, transform: false };
    const response = HttpResponse.fromJson(readJson(await invoke(net, 'POST', request)));
    if (response.code === 200) return response;
    throw new ServiceError(response);
  },
};
