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

  /** Whatever was thrown, as a failure that a page can show. */
  static error<Info = unknown>(thrown: unknown): ServiceError<Info> {
    const { code, errorData, errorDataInfo } = thrown instanceof ServiceError ? thrown : new ServiceError();
    const message = thrown instanceof Error ? thrown.message : String(thrown);
    return new ServiceError<Info>({ code, errorData, errorDataInfo, message });
  }

  override toString() {
    return this.message;
  }
}
