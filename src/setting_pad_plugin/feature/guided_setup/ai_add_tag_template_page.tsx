/*
 * Lets the user pick the label template of a new printer and makes the print rule for it. The
 * templates are loaded with the page, and the choice lives in their isSelected flags, so a tap
 * rewrites the loaded list instead of a separate field. Submitting checks the printer, the
 * templates and the choice in that order, makes the rule through the RulesOfPrinter kept in the
 * state, and then opens the result page with the chosen codes.
 */
import { LoadedView, loads, offered } from '@/common_plugin/load';
import { parsePhotoUrl } from '@/common_plugin/utils/photo_url';
import { KQButton, KQIcon, KQIcons, KQLoading, KQToast, usePress } from '@/qelkitplugins_ui';
import type { AiAddTagTemplateModel } from '@/setting_common_plugin/common/model/guided_setup_models';
import { SettingCommonService } from '@/setting_common_plugin/common/service/setting_common_service';
import { needPrinter, printerId } from '@/setting_common_plugin/common/utils/printer_id';
import {
  actionTypes,
  copyWith,
  effectTable,
  page,
  pageState,
  payload,
  type ViewProps,
} from '@/toolkit/page_store';
import style from './guided.module.css';
import { GuidedFrame } from './guided_frame';
import { openRuleResult } from './next_step';
import { RulesOfPrinter } from './rules_of_printer';

const templates = loads('templates', () => SettingCommonService.queryTagTemplateConfig());

class AiAddTagTemplateState extends pageState('AiAddTagTemplatePage', { printId: printerId }) {
  templates = templates.initial();
  /**
   * Has to live as long as the page: it remembers what was made and what was left unanswered. A
   * new one for each tap would forget that, and a second try could make a rule twice.
   */
  readonly rules = new RulesOfPrinter();
}

export const AiAddTagTemplateAction = actionTypes('AiAddTagTemplateAction', {
  toggleSelect: payload<AiAddTagTemplateModel>(),
  submitSelected: payload(),
});

/**
 * Empty as long as the templates have not been loaded.
 */
const chosenOf = ({ templates: { value } }: AiAddTagTemplateState) =>
  (value ?? []).filter(({ isSelected }) => isSelected);

const effects = effectTable<AiAddTagTemplateState>()
  .on(AiAddTagTemplateAction.toggleSelect, ({ anchor, dispatch, state }, tapped) => {
    // Compared by template code, not by object, since each toggle puts a new copy into the list.
    const isOther = ({ template }: AiAddTagTemplateModel) => template !== tapped.template;
    // The chosen template has to be tapped off before another can be taken: with A chosen, a tap
    // on B only shows the toast, while a tap on A gets past this line and clears it.
    if (chosenOf(state).some(isOther)) return KQToast.show(anchor, '只能选择一个标签模板');
    // A flag that was never set counts as not selected, so the first tap gives true.
    const change = { isSelected: !tapped.isSelected };
    return dispatch(
      templates.update((all) => all.map((one) => (isOther(one) ? one : copyWith(one, change)))),
    );
  })

  .on(AiAddTagTemplateAction.submitSelected, async (context) => {
    const { anchor, state } = context;
    const { printId, rules } = state;
    if (!needPrinter(anchor, printId)) return;
    // Without templates the user had no choice to make, so the tap goes to offered rather than to
    // the toast about a missing choice.
    if (!state.templates.value) return offered(context, ({ templates }) => templates);
    // Entries that share a code are switched together; the Set keeps them from asking for the same
    // rule twice.
    const chosen = [...new Set(chosenOf(state).map(({ template }) => template))];
    if (chosen.length === 0) return KQToast.show(anchor, '请选择标签模板');
    const types = chosen.map((print_template) => ({ print_template, type: 3 as const }));
    // Whatever the server answers: another try could make them twice.
    await KQLoading.during(anchor, () => rules.create(types, printId));
    // The chosen codes go along so that the test print uses them rather than the templates of the
    // printer's rules.
    await openRuleResult(anchor, printId, chosen);
  });

const ABOUT =
  '使用说明：消费者下单后，门店按商品打印标签单，商品制作完成后，将标签单贴在商品上，用于消费者确认商品价格、属性、数量等信息';

const AiAddTagTemplateView = ({ state, dispatch }: ViewProps<AiAddTagTemplateState>) => (
  <GuidedFrame
    title="选择标签模板"
    foot={
      <KQButton
        title="确定"
        size="large"
        type="fill"
        width={300}
        onPressed={() => dispatch(AiAddTagTemplateAction.submitSelected())}
      />
    }
  >
    <p className={style.tips}>{ABOUT}</p>
    <LoadedView of={state.templates} dispatch={dispatch}>
      {(all) => (
        <div className={style.templates}>
          {all.map((one, index) => (
            <TemplateCard
              key={one.template}
              number={index + 1}
              template={one}
              onTap={() => dispatch(AiAddTagTemplateAction.toggleSelect(one))}
            />
          ))}
        </div>
      )}
    </LoadedView>
  </GuidedFrame>
);

interface CardProps {
  template: AiAddTagTemplateModel;
  number: number;
  onTap: () => unknown;
}

/**
 * The picture has an empty alt, so the button's name comes from aria-label, with the position
 * counted from 1. The comparison with true gives aria-pressed a real boolean even when isSelected
 * is missing.
 */
const TemplateCard = ({ template: { url, isSelected }, number, onTap }: CardProps) => (
  <button
    type="button"
    aria-pressed={isSelected === true}
    aria-label={`标签模板${number}`}
    className={style.template}
    {...usePress(onTap)}
  >
    <img src={parsePhotoUrl(url, { width: 294, height: 244 })} alt="" />
    <span className={style.corner}>
      <KQIcon icon={KQIcons.tick} size={16} />
    </span>
  </button>
);

/** How the labels of a new printer look. */
export const AiAddTagTemplatePage = page({
  initState: ({ args }) => new AiAddTagTemplateState(args),
  view: AiAddTagTemplateView,
  loads: [templates],
  effects,
});
