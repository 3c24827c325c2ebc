/*
 * Draws the page on which a print rule is edited: a frame with title and save button, and in it
 * the form once it has loaded. Nothing is changed here. Rows, buttons and the retry dispatch a
 * RulePageAction, and the form is drawn again from the state that results.
 */
import { LoadedView } from '@/common_plugin/load';
import { KQDialog, KQEmptyView, orCancel, usePress } from '@/qelkitplugins_ui';
import type { Dispatch, ViewProps } from '@/toolkit/page_store';
import { FormView } from '../widget/form/form_view';
import { SettingPage } from '../widget/setting_page';
import style from './rule_page.module.css';
import type { AnyRuleState } from './rule_page_definition';
import { RulePageAction } from './rule_page_state';

/**
 * The delete action is dispatched from the confirm callback, and its effect asks nothing further.
 */
const askToDelete = (dispatch: Dispatch) =>
  KQDialog.showNormalDialog(
    '',
    '确认删除该条规则么？',
    orCancel('确定 ', () => dispatch(RulePageAction.delete())),
  );

const RuleForm = ({ state, dispatch }: Pick<ViewProps<AnyRuleState>, 'state' | 'dispatch'>) => {
  // Checked before the model, because an unsupported rule does have one; showing its rows would
  // invite changes that a save refuses.
  if (state.unsupported) return <KQEmptyView assetType="data" title={state.unsupported} />;
  if (!state.ruleModel) return null;
  return (
    <FormView
      cells={state.definition.convertToCellModel(state)}
      onChanged={(changes) => dispatch(RulePageAction.updatePrintRule(changes))}
      onChoose={(cell) => dispatch(RulePageAction.choose(cell))}
    >
      {state.ruleModel.id !== null && <DeleteButton onPressed={() => askToDelete(dispatch)} />}
    </FormView>
  );
};

export const RulePageView = ({ state, dispatch }: ViewProps<AnyRuleState>) => (
  <SettingPage
    title={state.title}
    trailingItems={[{ text: '保存', onPressed: () => dispatch(RulePageAction.save()) }]}
  >
    {/* Another try asks for what the dialogs offer, too. */}
    <LoadedView of={state.form} dispatch={() => dispatch(RulePageAction.load())}>
      {() => <RuleForm state={state} dispatch={dispatch} />}
    </LoadedView>
  </SettingPage>
);

const DeleteButton = ({ onPressed }: { onPressed: () => unknown }) => (
  <button type="button" className={style.delete} {...usePress(onPressed)}>
    删除
  </button>
);
