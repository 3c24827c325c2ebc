import { HttpRequest } from './http_request';
import { ServiceError } from './service_error';

/**
 * One operation of a service: asks the server and reads the result. Whatever fails on the way, the answer's reading
 * included, is a `ServiceError` with a message that a page can show.
 *
 *     shift: (id: string) => callServer('korvex.shift/1.0.0/get', { id }, (result) => Shift.fromJson(result)),
 */
export async function callServer<T>(
  path: string,
  params: Record<string, unknown> | null,
  read: (result: unknown) => T,
): Promise<T> {
  try {
    // A path with a verb behind its version goes the host's other way.
    const useVelmor = path.split('/').length === 2;
    const { result } = await HttpRequest.post(path, { params, useVelmor });
    return read(result);
  } catch (thrown) {
    throw ServiceError.error(thrown);
  }
}
