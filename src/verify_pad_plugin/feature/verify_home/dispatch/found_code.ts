import type { EffectContext } from '@/toolkit/page_store';
import type { Data } from '@/verify_common_plugin/feature/scan_verify/model/verify_result_model';
import type { InputWay, VerifyHomeState } from '../verify_home_state';

export type HomeContext = EffectContext<VerifyHomeState>;

/** A code, and one of the things that it is. */
export interface FoundCode {
  code: string;
  inputWay: InputWay;
  entry: Data;
}

/** What the page of a code takes. The server may give another code for it. */
export const mixParamsOf = ({ code, entry }: FoundCode): Record<string, unknown> => ({
  ...entry.extInfo,
  code: entry.extInfo.code || code,
});
