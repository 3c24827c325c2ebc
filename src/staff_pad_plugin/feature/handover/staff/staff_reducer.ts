/*
 * Puts the outcome of a load into the state: a reply clears the error, while a failure keeps the
 * earlier reply.
 */
import { copyWith, reducerTable } from '@/toolkit/page_store';
import { StaffAction } from './staff_action';
import type { StaffState } from './staff_state';

export const staffReducers = reducerTable<StaffState>()
  .on(StaffAction.loaded, (state, response) => copyWith(state, { response, error: null }))
  .on(StaffAction.loadFailed, (state, error) => copyWith(state, { error }));
