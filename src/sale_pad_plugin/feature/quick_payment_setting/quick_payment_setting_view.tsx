/*
 * Lays out the settings page: the chosen methods, the sections to choose from and a save button at
 * the foot. Both parts get the same state and dispatch, so a tap in one shows in the other through
 * the next state. Saving waits for `isLoading`, since a list still on its way may take methods out
 * of what would be saved.
 */
import { KQCupertinoPageScaffold, KQIndicator, KQNavigationBar, usePress } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { PaymentSections } from './payment_sections';
import style from './quick_payment_setting.module.css';
import {
  isLoading,
  QuickPaymentSettingAction,
  type QuickPaymentSettingState,
} from './quick_payment_setting_state';
import { SelectedPaymentMethods } from './selected_payment_methods';

export const QuickPaymentSettingView = ({ state, dispatch }: ViewProps<QuickPaymentSettingState>) => (
  <KQCupertinoPageScaffold
    backgroundColor="var(--kq-fill)"
    navigationBar={<KQNavigationBar title="设置快捷收款" leadingItems={[]} />}
    foot={
      <SaveButton
        isWaiting={isLoading(state)}
        onPressed={() => dispatch(QuickPaymentSettingAction.saveQuickPaymentSettings())}
      />
    }
  >
    <div className={style.page} data-template={state.businessTemplateType}>
      <SelectedPaymentMethods state={state} dispatch={dispatch} />
      <PaymentSections state={state} dispatch={dispatch} />
    </div>
  </KQCupertinoPageScaffold>
);

/**
 * While waiting, `usePress` gets false instead of a handler, and the button stays in place with a
 * spinner and its label for screen readers.
 */
const SaveButton = ({ isWaiting, onPressed }: { isWaiting: boolean; onPressed: () => unknown }) => (
  <button
    type="button"
    className={style.save}
    aria-label="保存快捷收款"
    aria-disabled={isWaiting || undefined}
    {...usePress(!isWaiting && onPressed)}
  >
    {isWaiting ? <KQIndicator type="dark" size="small" /> : '保存快捷收款'}
  </button>
);
