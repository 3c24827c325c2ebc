/*
 * Joins state, view, reducers and effects of the serial number popup into one page.
 */
import { page } from '@/toolkit/page_store';
import { uniqueCodeInputEffects } from './unique_code_input_effect';
import {
  type UniqueCodeEntry,
  UniqueCodeInputState,
  uniqueCodeInputReducers,
} from './unique_code_input_state';
import { UniqueCodeInputView } from './unique_code_input_view';

export const UniqueCodePage = page({
  // `args` is not typed for this page, so the opener must pass an `entry`.
  initState: ({ args }) => new UniqueCodeInputState(args.entry as UniqueCodeEntry),
  view: UniqueCodeInputView,
  reducers: uniqueCodeInputReducers,
  effects: uniqueCodeInputEffects,
});
