/*
 * Reports that the print rules have been created and offers a test print. The button dispatches
 * testPrint, whose effect checks the printer, has the service print the templates given in the
 * page's arguments and hands the resulting task ids to the page that follows the test.
 */
import { Outcome } from '@/common_plugin/widget/outcome/outcome';
import { KQButton, KQLoading, KQToast } from '@/qelkitplugins_ui';
import { SettingCommonService } from '@/setting_common_plugin/common/service/setting_common_service';
import { needPrinter, printerId } from '@/setting_common_plugin/common/utils/printer_id';
import { list, text } from '@/toolkit/model';
import { actionTypes, effectTable, page, pageState, payload, type ViewProps } from '@/toolkit/page_store';
import { GuidedFrame } from './guided_frame';
import { openNextStep } from './next_step';

class AiAddRuleResultState extends pageState('AiAddRuleResultPage', {
  printer_id: printerId,
  /** The templates to test; none: those of the printer's rules. */
  template_list: list(text.required).or([]),
}) {}

const AiAddRuleResultAction = actionTypes('AiAddRuleResultAction', { testPrint: payload() });

const effects = effectTable<AiAddRuleResultState>().on(
  AiAddRuleResultAction.testPrint,
  async ({ anchor, state: { printer_id, template_list } }) => {
    if (!needPrinter(anchor, printer_id)) return;
    const tasks = await KQLoading.during(anchor, () =>
      SettingCommonService.testPrint(printer_id, template_list),
    );
    // Without a task there is nothing to follow, so the page stays open and the button can be
    // tapped again.
    if (tasks.length === 0) return KQToast.show(anchor, '打印失败');
    // This resolves only after the next page has closed, and by then this page is closing too: a
    // step that needs the page has to come before it.
    await openNextStep(anchor, '//device/ai_test_result_result', { task_ids: tasks });
  },
);

const AiAddRuleResultView = ({ dispatch }: ViewProps<AiAddRuleResultState>) => (
  <GuidedFrame
    foot={
      <KQButton
        title="打印小票看看"
        size="large"
        type="fill"
        width={300}
        onPressed={() => dispatch(AiAddRuleResultAction.testPrint())}
      />
    }
  >
    <Outcome isSuccess headline="打印规则创建成功" />
  </GuidedFrame>
);

/** The new printer has its rules, and can be tested. */
export const AiAddRuleResultPage = page({
  initState: ({ args }) => new AiAddRuleResultState(args),
  view: AiAddRuleResultView,
  effects,
});
