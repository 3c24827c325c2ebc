import { isObject } from '@/toolkit/model';
import { page } from '@/toolkit/page_store';
import { verifyTikTokEffects } from './verify_tik_tok_effect';
import { VerifyTikTokState } from './verify_tik_tok_state';
import { VerifyTikTokWidget } from './verify_tik_tok_view';

/** Verifies one or more vouchers of that platform, which a customer has bought together. */
export const VerifyTikTokPage = page({
  initState: ({ args: { data, code } }) => new VerifyTikTokState({ ...(isObject(data) ? data : {}), code }),
  view: VerifyTikTokWidget,
  effects: verifyTikTokEffects,
});
