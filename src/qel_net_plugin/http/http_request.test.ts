/*
 * Tests the way of a request through `HttpRequest.post` and `callServer` against a fake host: what
 * is sent, how replies are read, when an answer counts as lost, and which error comes out. `post`
 * lets errors of the host and of reading through under their own names, while `callServer` turns
 * them into a `ServiceError`.
 */
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { HostError } from '@/toolkit/host_link';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { int } from '@/toolkit/model';
import { wait } from '@/toolkit/wait';
import { callServer } from './call_server';
import { HttpRequest } from './http_request';
import { HttpResponse } from './http_response';
import { isRefusal, ServiceError } from './service_error';

/** Answers every request with this text. */
function server(reply: unknown) {
  return fakeHost({
    POST: () => {
      // An `Error` as the reply stands for a host call that fails, anything else for the host's
      // answer.
      if (reply instanceof Error) throw reply;
      return reply;
    },
  }).calls;
}

describe('HttpRequest.post', () => {
  it('sends the path and the parameters without their nulls, which the caller loses too', async () => {
    // The id is larger than 9007199254740991, the last integer up to which a number is exact, so
    // it has to arrive as a bigint with all its digits.
    const sent = server('{"code":200,"result":[{"id":9007199254740993123}]}');
    const params = { page: 1, name: null, type: undefined, inner: { kept: null } };
    const response = await HttpRequest.post('korvex.a/1.0.0', { params });
    expect(response.result).toEqual([{ id: 9007199254740993123n }]);
    // `post` deletes from the caller's own object, and only at the top level: `name` and `type`
    // are gone, while the null in `inner` stays and is sent.
    expect(Object.keys(params)).toEqual(['page', 'inner']);
    await HttpRequest.post('korvex.a/1.0.0/create', { useVelmor: false });
    expect(sent).toEqual([
      [
        'qel_net_plugin',
        'POST',
        {
          host: null,
          path: 'korvex.a/1.0.0',
          params: { page: 1, inner: { kept: null } },
          use_velmor: true,
          transform: false,
        },
      ],
      [
        'qel_net_plugin',
        'POST',
        { host: null, path: 'korvex.a/1.0.0/create', params: null, use_velmor: false, transform: false },
      ],
    ]);
  });

  // A reply without a code is a refusal with code null, since only the number 200 is success. The
  // text "200" is no number and fails in reading, as does an array. "<html>" already fails in
  // parsing, and null before that, because the channel requires text.
  it.each<[unknown, object]>([
    [
      '{"code":500,"message":"库存不足","error_data":[1]}',
      { name: 'ServiceError', code: 500, message: '库存不足', errorData: [1] },
    ],
    ['{"message":"没有编号"}', { name: 'ServiceError', code: null, message: '没有编号', errorData: null }],
    [new HostError('network', '断网了'), { name: 'HostError', code: 'network' }],
    ['{"code":"200"}', { name: 'ReadError' }],
    ['[]', { name: 'ReadError' }],
    ['<html>', { name: 'SyntaxError' }],
    [null, { name: 'ReadError' }],
  ])('fails on the reply %s', async (reply, error) => {
    server(reply);
    await expect(HttpRequest.post('korvex.a/1.0.0')).rejects.toMatchObject(error);
  });
});

it('counts an answer as lost before a minute is over, which says nothing of what the server has done', async () => {
  // Has to come before the requests, as `post` starts its timer at once.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const late = (ms: number) => {
    fakeHost({ POST: () => wait(ms).then(() => '{"code":200}') });
    return HttpRequest.post('korvex.a/1.0.0').catch((error) => error);
  };
  // The limit is 58,000 ms plus a last second, 59,000 in all. The answer at 58,500 falls within
  // that second and is taken; the one at 59,500 would come half a second too late.
  const answers = [late(58_500), late(59_500)];
  await vi.advanceTimersByTimeAsync(59_000);
  const [answer, error] = await Promise.all(answers);
  expect(answer).toMatchObject({ code: 200 });
  expect(String(error)).toBe('网络超时，请稍后重试');
  // A timeout must not pass for a refusal, because the server may have carried the request out.
  expect(isRefusal(error)).toBe(false);
});

describe('ServiceError.error', () => {
  it('keeps a refusal whole and takes the message of anything else', () => {
    // Made without a message, which therefore reads as an empty string below.
    const refusal = new ServiceError({ code: 7, errorData: 'x', errorDataInfo: { line: 1 } });
    expect(ServiceError.error(refusal)).toMatchObject({
      code: 7,
      errorData: 'x',
      errorDataInfo: { line: 1 },
      message: '',
    });
    expect(String(ServiceError.error(new HostError('network', '断网了')))).toBe('断网了');
    expect(String(ServiceError.error('坏了'))).toBe('坏了');
  });
});

it('gives the user a sentence for an answer that cannot be read, and us the name of its field', async () => {
  // The reading failure is reported through the same host, so the fake one has to answer
  // `trackCrashReport` too.
  const host = fakeHost({ POST: () => '{"code":200,"result":{"total":"12"}}', trackCrashReport: null });
  // The total is the text "12". It is not converted but refused, and the name given to `read` is
  // what the report has to contain.
  const total = callServer('korvex.a/1.0.0', {}, (result) =>
    int.read((result as { total: unknown }).total, 'Stock.total'),
  );
  await expect(total).rejects.toMatchObject({
    name: 'ServiceError',
    message: expect.stringContaining('数据有误'),
  });
  // The call at index 0 is the POST itself; the report follows it.
  expect(host.calls[1]).toMatchObject([
    'qel_eventtracker_plugin',
    'trackCrashReport',
    { eventParam: { crash_type: 'ReadError', message: expect.stringContaining('Stock.total') } },
  ]);
});

it('writes a response as text', () => {
  expect(String(new HttpResponse({ code: 200 }))).toBe('message: null, code = 200, result: null');
});
