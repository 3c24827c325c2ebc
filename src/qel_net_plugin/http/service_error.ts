import { VantuCrash } from '@/qelkit_apm';
import { HostError } from '@/toolkit/host_link';

const NOT_UNDERSTOOD = '数据有误，无法处理，已自动上报。请稍后重试';

/**
 * The failure of a service operation; its message is what a page shows. `errorDataInfo` is a feature's own reading
 * of the error data.
 */
export class ServiceError<Info = unknown> extends Error {
  override name = 'ServiceError';
  code: number | null = null;
  errorData: unknown = null;
  errorDataInfo: Info | null = null;

  constructor(
    values: Partial<Pick<ServiceError<Info>, 'code' | 'errorData' | 'errorDataInfo'>> & {
      message?: string | null;
    } = {},
  ) {
    const { message, ...others } = values;
    super(message ?? '');
    Object.assign(this, others);
  }

  /**
   * Whatever was thrown, as a failure that a page can show. What only a developer understands, such as an answer that
   * cannot be read, is reported, and the user gets a sentence in its place.
   */
  static error<Info = unknown>(thrown: unknown): ServiceError<Info> {
    if (thrown instanceof ServiceError) {
      const { code, errorData, errorDataInfo, message } = thrown;
      return new ServiceError<Info>({ code, errorData, errorDataInfo, message });
    }
    if (!(thrown instanceof Error) || thrown instanceof HostError)
      return new ServiceError<Info>({ message: thrown instanceof Error ? thrown.message : String(thrown) });
    void VantuCrash.reportError(thrown);
    return new ServiceError<Info>({ message: NOT_UNDERSTOOD });
  }

  override toString() {
    return this.message;
  }
}

export const REQUEST_TIMEOUT = 408;

/** Codes of a time-out, or of a gateway: the server behind it may still be at work. */
const NO_ANSWER = [REQUEST_TIMEOUT, 502, 503, 504];

/** Whether the server itself has refused a request. After any other failure it may have carried it out. */
export const isRefusal = (thrown: unknown) =>
  thrown instanceof ServiceError &&
  thrown.code !== null &&
  thrown.code > 0 &&
  !NO_ANSWER.includes(thrown.code);
