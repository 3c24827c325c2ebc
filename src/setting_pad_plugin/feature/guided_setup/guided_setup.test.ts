/*
 * Runs the pages and rule making of the guided set-up against the demo host. The counter prepares
 * answers, failures, delays and lost replies for an endpoint before the code asks, and the tests
 * then look at the page state, the rows of printRules or what the host was sent. Tests about
 * waiting switch to fake timers before the page starts, since its interval and time limit are set
 * at the start, and switch back at the end.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { printRules } from '@/counter/shop/devices/print_rules';
import { PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { SettingCommonService } from '@/setting_common_plugin/common/service/setting_common_service';
import { startPage } from '@/toolkit/page_store';
import { AiAddTagTemplateAction, AiAddTagTemplatePage } from './ai_add_tag_template_page';
import { AiAddTestPrintResultPage } from './ai_add_test_print_result_page';
import { RulesOfPrinter } from './rules_of_printer';

const CREATE = 'korvex.retail.peripheral.create.onekeyrule/1.0.0';
const TEMPLATES = 'korvex.retail.peripheral.query.templateimages/1.0.0';
const RESULT = 'korvex.retail.iot.query.printtestresult/1.0.0';

it('waits for the test print as long as the server says so', async () => {
  const counter = demoHost();
  counter.answer(RESULT, { task_result: false, printing_details: [{ task_id: 1 }] });
  vi.useFakeTimers();
  const page = startPage(AiAddTestPrintResultPage, { task_ids: ['1'] });
  // Only the question at 0 ms has been asked by now, and it said that the ticket still prints.
  await vi.advanceTimersByTimeAsync(1000);
  expect(page.state.result).toBeNull();
  counter.answer(RESULT, { task_result: true, fail_details: [{ task_id: 1, fail_reason: '缺纸' }] });
  // This reaches 2500 ms: the question at 2000 has brought the final answer, and the limit at 5000
  // has played no part.
  await vi.advanceTimersByTimeAsync(1500);
  expect(page.state.result).toMatchObject([{ status: 'failure', failReason: '缺纸' }]);
  vi.useRealTimers();
});

// In both cases the question asked at 0 ms is answered only at 6000, after the limit at 5000. Its
// word that the ticket still prints must not turn the failure back.
it.each([
  ['has failed', { fail_details: [{ task_id: 1 }] }],
  ['was never answered', null],
])('a test print that %s stays so when an earlier question is answered late', async (_, next) => {
  const counter = demoHost();
  counter.answer(RESULT, { printing_details: [{ task_id: 1 }] });
  counter.delay(RESULT, 6000);
  vi.useFakeTimers();
  const page = startPage(AiAddTestPrintResultPage, { task_ids: ['1'] });
  await vi.advanceTimersByTimeAsync(1000);
  // One reply for each of the questions at 2000 and 4000 ms.
  for (const _ of [1, 2]) next ? counter.answer(RESULT, next) : counter.fail(RESULT);
  await vi.advanceTimersByTimeAsync(6000);
  // In the unanswered case this also shows that the late reply does not count as an answer; if it
  // did, the pending task would read as success.
  expect(page.state.result).toMatchObject([{ status: 'failure' }]);
  vi.useRealTimers();
});

it('calls a test print failed as long as the server does not answer', async () => {
  const counter = demoHost();
  counter.answer(RESULT, { task_result: true });
  counter.delay(RESULT, 6000);
  for (const _ of [1, 2]) counter.fail(RESULT);
  vi.useFakeTimers();
  const page = startPage(AiAddTestPrintResultPage, { task_ids: ['1'] });
  // At 5500 ms the limit has passed and both later questions have failed, so the pending task
  // reads as a failure.
  await vi.advanceTimersByTimeAsync(5500);
  expect(page.state.result).toMatchObject([{ status: 'failure' }]);
  // At 6500 ms the first question's answer has arrived. It carries task_result, so it is let
  // through after the limit and makes the test a success.
  await vi.advanceTimersByTimeAsync(1000);
  expect(page.state.result).toMatchObject([{ status: 'success' }]);
  vi.useRealTimers();
});

it('makes the rules of a printer once, also when the answer gets lost', async () => {
  const counter = demoHost();
  const types = (...scenes: (keyof typeof PrintSceneEnum)[]) =>
    scenes.map((name) => ({
      print_template: PrintSceneEnum[name].scene,
      type: name.startsWith('separate') ? (2 as const) : (1 as const),
    }));
  const rules = new RulesOfPrinter();
  // The doubled separateTotal checks that one request does not ask for the same template twice.
  const first = types('shopping', 'separateTotal', 'separateTotal');
  counter.fail(CREATE);
  await expect(rules.create(first, 3003)).rejects.toThrow();
  // The server makes the rules but its reply is lost, so the call still rejects. The next create
  // finds new rule ids on the printer, takes the request as done and returns true without asking
  // again.
  counter.lose(CREATE);
  await expect(rules.create(first, 3003)).rejects.toThrow();
  expect(await rules.create(first, 3003)).toBe(true);
  // Of these types only refund is left to make, as the others are remembered.
  expect(await rules.create([...first, ...types('refund')], 3003)).toBe(true);
  const made = printRules.rows.filter(({ id, printerIds }) => id > 7041 && printerIds.includes(3003));
  // Four calls, yet one rule for each template, in the order in which they were asked for.
  expect(made.map(({ printTemplates }) => printTemplates[0])).toEqual(
    types('shopping', 'separateTotal', 'refund').map(({ print_template }) => print_template),
  );
});

it('makes a rule beside others of its kind that the printer has had before', async () => {
  const counter = demoHost();
  const types = [{ print_template: PrintSceneEnum.separateSub.scene, type: 2 as const }];
  const rules = new RulesOfPrinter();
  // The printer's rules are the same before and after this failure, so the second try has to ask
  // again. Ids are compared, not kinds: an older rule of the same kind must not pass for the new
  // one.
  counter.fail(CREATE);
  await expect(rules.create(types, 3002)).rejects.toThrow();
  expect(await rules.create(types, 3002)).toBe(true);
  expect(printRules.rows.at(-1)).toMatchObject({ type: 2, printerIds: [3002] });
});

it('makes no rule again when the server has not said that it made one', async () => {
  const counter = demoHost();
  // The rule is made, but the reply does not name it.
  counter.alter(CREATE, () => ({}));
  const rules = new RulesOfPrinter();
  const made = printRules.rows.length;
  const types = [{ print_template: PrintSceneEnum.shopping.scene, type: 1 as const }];
  // Array elements are evaluated in order, so the second create starts after the first has ended.
  // It finds the new id and gives true, with one row added in all.
  expect([await rules.create(types, 3003), await rules.create(types, 3003)]).toEqual([false, true]);
  expect(printRules.rows).toHaveLength(made + 1);
});

it('goes on with labels whatever the server answers, and offers no template without a code', async () => {
  const counter = demoHost();
  counter.answer(CREATE, null);
  // One of the three templates loses its code, which is why two are expected below.
  counter.alter(TEMPLATES, (reply) => void delete reply.template_images[0].template);
  const page = startPage(AiAddTagTemplatePage, { printId: 3003 });
  await vi.waitFor(() => expect(page.state.templates.value).toHaveLength(2));
  const [first] = page.state.templates.value ?? [];
  if (first) await page.dispatch(AiAddTagTemplateAction.toggleSelect(first));
  // Not awaited: the effect ends only when the page it opens has closed again, which does not
  // happen here.
  void page.dispatch(AiAddTagTemplateAction.submitSelected());
  await vi.waitFor(async () =>
    expect(await counter.sent('page_container/open')).toMatchObject([
      { name: '//device/ai_create_rule_result' },
    ]),
  );
});

// Tasks are matched with their details by strict equality, so ids have to come out in one form:
// the '2' becomes 2.
it('knows the tasks of a test print by numbers and by digits', async () => {
  demoHost().alter('korvex.retail.peripheral.operate.printtest/1.0.0', () => ({ task_ids: [1, '2'] }));
  expect(await SettingCommonService.testPrint(3001, [])).toEqual([1, 2]);
});

it('makes label rules only for a printer and with a template, of which there is one', async () => {
  const counter = demoHost();
  const toasts = async () => (await counter.toasts()).at(-1);
  const open = async (printId: unknown) => {
    const page = startPage(AiAddTagTemplatePage, { printId });
    await vi.waitFor(() => expect(page.state.templates.value).toHaveLength(3));
    return page;
  };
  // The printer is checked first, so an unusable id is reported although no template is chosen
  // either.
  await (await open('x')).dispatch(AiAddTagTemplateAction.submitSelected());
  expect(await toasts()).toContain('打印机ID不存在');

  counter.fail(TEMPLATES);
  const page = startPage(AiAddTagTemplatePage, { printId: '3003' });
  await vi.waitFor(() => expect(page.state.templates.error).not.toBeNull());
  // With the load failed, the first submit fetches the templates; only the second gets as far as
  // asking for a choice.
  await page.dispatch(AiAddTagTemplateAction.submitSelected());
  expect(page.state.templates.value).toHaveLength(3);
  await page.dispatch(AiAddTagTemplateAction.submitSelected());
  expect(await toasts()).toContain('请选择标签模板');
  // Reads the template afresh on each tap, because a toggle replaces it and an old copy would
  // carry the old isSelected.
  const tap = (index: number) => {
    const template = page.state.templates.value?.[index];
    return template && page.dispatch(AiAddTagTemplateAction.toggleSelect(template));
  };
  await tap(0);
  await tap(1);
  expect(await toasts()).toContain('只能选择一个标签模板');
  void page.dispatch(AiAddTagTemplateAction.submitSelected());
  // The refused second tap left the first choice alone, so one type is sent, and the printId given
  // as '3003' goes out as a number.
  await vi.waitFor(async () =>
    expect(await counter.sent(CREATE)).toEqual([
      { ticket_type_list: [{ print_template: 'shopping_tag_40_30', type: 3 }], printer_ids: [3003] },
    ]),
  );
});
