import { LoadedView, loads } from '@/common_plugin/load';
import { KQButton, KQIcon, KQIcons, KQLoading, KQToast, usePress } from '@/qelkitplugins_ui';
import type { AiAddTagTemplateModel } from '@/setting_common_plugin/common/model/guided_setup_models';
import { SettingCommonService } from '@/setting_common_plugin/common/service/setting_common_service';
import type { Id } from '@/toolkit/model';
import { actionTypes, copyWith, effectTable, page, payload, type ViewProps } from '@/toolkit/page_store';
import style from './guided.module.css';
import { GuidedFrame } from './guided_frame';
import { needPrinter, openRuleResult, printerIdOf } from './next_step';
import { RulesOfPrinter } from './rules_of_printer';

const templates = loads('templates', () => SettingCommonService.queryTagTemplateConfig());

class AiAddTagTemplateState {
  templates = templates.initial();
  readonly rules = new RulesOfPrinter();
  constructor(readonly printerId: Id | null) {}
}

export const AiAddTagTemplateAction = actionTypes('AiAddTagTemplateAction', {
  toggleSelect: payload<AiAddTagTemplateModel>(),
  submitSelected: payload(),
});

const chosenOf = ({ templates: { value } }: AiAddTagTemplateState) =>
  (value ?? []).filter(({ isSelected }) => isSelected);

const effects = effectTable<AiAddTagTemplateState>()
  .on(AiAddTagTemplateAction.toggleSelect, ({ anchor, dispatch, state }, tapped) => {
    if (chosenOf(state).some((other) => other !== tapped))
      return KQToast.show(anchor, '只能选择一个标签模板');
    const change = { isSelected: !tapped.isSelected };
    return dispatch(
      templates.update((all) => all.map((one) => (one === tapped ? copyWith(one, change) : one))),
    );
  })

  .on(AiAddTagTemplateAction.submitSelected, async ({ anchor, state }) => {
    const { printerId, rules } = state;
    if (!needPrinter(anchor, printerId)) return;
    const chosen = chosenOf(state).map(({ template }) => template ?? '');
    if (chosen.length === 0) return KQToast.show(anchor, '请选择标签模板');
    const types = chosen.map((print_template) => ({ print_template, type: 3 as const }));
    const isDone = await KQLoading.during(anchor, () => rules.create(types, printerId));
    if (!isDone) return KQToast.show(anchor, '保存失败');
    await openRuleResult(anchor, printerId, chosen);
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

const TemplateCard = ({ template: { url, isSelected }, number, onTap }: CardProps) => (
  <button
    type="button"
    aria-pressed={isSelected === true}
    aria-label={`标签模板${number}`}
    className={style.template}
    {...usePress(onTap)}
  >
    <img src={url ?? undefined} alt="" />
    <span className={style.corner}>
      <KQIcon icon={KQIcons.tick} size={16} />
    </span>
  </button>
);

/** How the labels of a new printer look. */
export const AiAddTagTemplatePage = page({
  initState: ({ args }: { args: { printId?: unknown } }) =>
    new AiAddTagTemplateState(printerIdOf(args.printId)),
  view: AiAddTagTemplateView,
  loads: [templates],
  effects,
});
