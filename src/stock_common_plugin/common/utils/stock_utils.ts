import { idempotentNo } from '@/common_plugin/service/send_once';

export const StockUtils = {
  /** A new number for a request, so that the server books it once. */
  idempotentNo,

  /** The leading characters of a scanned code that count in this shop; all of them when the length is 0. */
  cutCodeIfNeeded: <Code extends string | null>(code: Code, length: number) =>
    (length > 0 ? (code?.slice(0, length) ?? null) : code) as Code,
};
