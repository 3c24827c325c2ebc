import { hostChannel, invoke, readJson, takes } from '@/toolkit/host_link';
import { text } from '@/toolkit/model';
import { questions } from '@/toolkit/questions';
import { HttpResponse } from './http_response';
import { REQUEST_TIMEOUT, ServiceError } from './service_error';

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

/** Counts the answer as lost after 59 seconds: a loading box ends when it has seen no request for a minute. */
function orLost<Answer>(answer: Promise<Answer>): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout>;
  const lost = new Promise<never>((_, reject) => {
    const giveUp = () => reject(new ServiceError({ code: REQUEST_TIMEOUT, message: '网络超时，请稍后重试' }));
    // When the tablet wakes up, a timer comes before an answer that lies ready: the last second is for that one.
    timer = setTimeout(() => {
      timer = setTimeout(giveUp, 1000);
    }, 58_000);
  });
  return Promise.race([answer, lost]).finally(() => clearTimeout(timer));
}

export const HttpRequest = {
  /** Asks the server; rejects with a `ServiceError` when it refuses, or when no answer comes. */
  async post(path: string, { params = null, useVelmor = true }: PostOptions = {}): Promise<HttpResponse> {
    for (const key in params) if (params[key] === null || params[key] === undefined) delete params[key];
    const request = { host: null, path, params, use_velmor: useVelmor, transform: false };
    questions.asked++;
    const response = HttpResponse.fromJson(readJson(await orLost(invoke(net, 'POST', request))));
    if (response.code === 200) return response;
    throw new ServiceError(response);
  },
};
