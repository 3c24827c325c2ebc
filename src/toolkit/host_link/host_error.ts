/** A call that the host refused, or could not answer. The message is one that a user can be shown. */
export class HostError extends Error {
  override name = 'HostError';
  constructor(
    readonly code: string,
    message: string,
    readonly details: unknown = null,
  ) {
    super(message);
  }

  /** Whatever was thrown, as the other side is told of it. */
  static of(error: unknown): HostError {
    if (error instanceof HostError) return error;
    return new HostError('failed', error instanceof Error ? error.message : String(error));
  }
}

export const noHost = () =>
  new HostError('no_host', '没有连接到主程序，无法读取或保存数据。请从收银应用中打开本页');
