import { LoadFailed } from '@/common_plugin/widget/load_failed/load_failed';
import { DialogButtonStyle, KQDialog, KQIndicator, usePress } from '@/qelkitplugins_ui';
import type { Dispatch, ViewProps } from '@/toolkit/page_store';
import { FormView } from '../widget/form/form_view';
import { SettingPage } from '../widget/setting_page';
import style from './rule_page.module.css';
import type { AnyRuleState } from './rule_page_definition';
import { RulePageAction } from './rule_page_state';

const askToDelete = (dispatch: Dispatch) =>
  KQDialog.showNormalDialog('', '确认删除该条规则么？', [
    { title: '取消' },
    {
      title: '确定 ',
      style: DialogButtonStyle.main,
      onPressed: () => dispatch(RulePageAction.delete()),
    },
  ]);

export const RulePageView = ({ state, dispatch }: ViewProps<AnyRuleState>) => (
  <SettingPage
    title={state.title}
    trailingItems={[{ text: '保存', onPressed: () => dispatch(RulePageAction.save()) }]}
  >
    {contentOf(state, dispatch)}
  </SettingPage>
);

function contentOf(state: AnyRuleState, dispatch: Dispatch) {
  const { form, ruleModel, definition } = state;
  if (form.error)
    return <LoadFailed message={form.error.message} onRetry={() => dispatch(RulePageAction.load())} />;
  if (!ruleModel)
    return (
      <div className={style.waiting} role="status" aria-label="加载中">
        <KQIndicator type="light" size="large" />
      </div>
    );
  return (
    <FormView
      cells={definition.convertToCellModel(state)}
      onChanged={(changes) => dispatch(RulePageAction.updatePrintRule(changes))}
      onChoose={(cell) => dispatch(RulePageAction.choose(cell))}
    >
      {ruleModel.id !== null && <DeleteButton onPressed={() => askToDelete(dispatch)} />}
    </FormView>
  );
}

const DeleteButton = ({ onPressed }: { onPressed: () => unknown }) => (
  <button type="button" className={style.delete} {...usePress(onPressed)}>
    删除
  </button>
);
