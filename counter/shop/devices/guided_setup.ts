/*
 * Sets up printing step by step: makes one rule for each chosen ticket, gives a printer back its
 * former rules, shows label previews and prints tests. Each test is kept as a task whose id goes
 * back to the caller, who sends the ids again to learn the outcome. That outcome is settled when
 * the test is made, so no task is ever still printing.
 */
import { euumFromScene, PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { print } from '../../host/printer';
import { type Params, records, refuse, serverApis } from '../shop';
import { newRule } from './print_rule';
import { printRules, printsOn } from './print_rules';
import { type Printer, printers } from './printers';

/** A ticket that was sent to a printer as a test. */
interface PrintTask {
  id: number;
  template: string;
  equipmentNumber: string;
  /**
   * Null means that the printer was connected when the test was made; a text counts as a failure.
   */
  failReason: string | null;
}

const tasks = records<PrintTask>('print_tasks', () => []);

/** By the codes of their label templates. */
const LABELS: Record<string, string> = {
  shopping_tag_40_30: '商品标签 40×30',
  shopping_tag_60_40: '商品标签 60×40',
  shopping_tag_price: '价签',
};

const isTicket = (template: string) => Object.values(PrintSceneEnum).some(({ scene }) => scene === template);
/**
 * Labels are looked up first, then tickets by scene; a code that is neither is refused.
 */
const nameOf = (template: string) =>
  LABELS[template] ??
  (isTicket(template) ? euumFromScene(template).desc : refuse(400, `没有模板 ${template}`));

/**
 * The name comes first, so an unknown template is refused before a paper is printed or a task
 * kept. A printer that is offline still gets a task, with the reason in it, so that the failure
 * can be reported.
 */
function printTest(printer: Printer, template: string) {
  const title = nameOf(template);
  if (printer.connected)
    print(title, [['打印机', printer.name], ['设备号', printer.equipmentNumber], '打印测试']);
  const failReason = printer.connected ? null : '打印机离线';
  return tasks.add({ template, equipmentNumber: printer.equipmentNumber, failReason }).id;
}

/**
 * A rule and its owner may use the same template, as 7011 and 7012 both do for shopping; the set
 * makes that one paper.
 */
const templatesOf = ({ id }: Printer) => [
  ...new Set(
    printRules.rows.filter((rule) => printsOn(rule, id)).flatMap(({ printTemplates }) => printTemplates),
  ),
];

/** Those that are still there. */
const formerRulesOf = ({ formerRuleIds }: Printer) =>
  formerRuleIds.flatMap((id) => printRules.find(id) ?? []);

/**
 * The drawing is encoded because a bare # in its colours would end the data URL there.
 */
const preview = (template: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 294 244"><rect width="294" height="244" fill="#fff"/><g font-family="sans-serif" fill="#222"><text x="24" y="56" font-size="26">${LABELS[template]}</text><text x="24" y="104" font-size="20">珍珠奶茶 大杯</text><text x="24" y="136" font-size="18">少冰 半糖</text><text x="24" y="184" font-size="28">¥16.00</text></g></svg>`,
  )}`;

export default serverApis({
  'korvex.retail.peripheral.create.onekeyrule/1.0.0': ({ ticket_type_list, printer_ids }) => {
    // A missing list and an empty one are refused alike, before any rule is added.
    if (!ticket_type_list?.length) refuse(400, '请选择要打印的小票');
    // One rule for each ticket, all on the same printers. Sub-tickets (type 2) get no scene; the
    // template alone tells what they print.
    const rules = ticket_type_list.map(({ print_template, type }: Params) =>
      printRules.add(
        newRule(type, nameOf(print_template), {
          scene: type === 2 ? '' : print_template,
          printerIds: printer_ids.map((id: number) => printers.get(id).id),
          printTemplates: [print_template],
        }),
      ),
    );
    return { rule_ids: rules.map(({ id }: Params) => id) };
  },

  'korvex.retail.peripheral.query.historyrule/1.0.0': ({ print_id }) =>
    formerRulesOf(printers.get(print_id)).map(({ id, name, type }) => ({ id, rule_id: id, name, type })),

  'korvex.retail.peripheral.set.historyrule/1.0.0': ({ print_id }) => {
    const printer = printers.get(print_id);
    // Rules that already have the printer are left alone, so asking twice doesn't enter it twice.
    // The other printers of a rule stay.
    for (const rule of formerRulesOf(printer))
      if (!rule.printerIds.includes(printer.id)) rule.printerIds = [...rule.printerIds, printer.id];
    return true;
  },

  'korvex.retail.peripheral.query.templateimages/1.0.0': () => ({
    template_images: Object.keys(LABELS).map((template) => ({ template, url: preview(template) })),
  }),

  /** A paper for each ticket; without a list, those of the printer's rules. */
  'korvex.retail.peripheral.operate.printtest/1.0.0': ({ printer_id, template_type_list }) => {
    const printer = printers.get(printer_id);
    // An empty list counts as no list. A printer without rules then gets no tasks.
    const templates = template_type_list?.length ? template_type_list : templatesOf(printer);
    return { task_ids: templates.map((template: string) => String(printTest(printer, template))) };
  },

  'korvex.retail.iot.query.printtestresult/1.0.0': ({ ids }) => {
    // Of three tasks with one failed, the answer is 2 successes, 1 failure and 3 in total.
    const asked = ids.map((id: number) => tasks.get(id)) as PrintTask[];
    const failed = asked.filter(({ failReason }) => failReason);
    return {
      task_result: true,
      success_count: asked.length - failed.length,
      fail_count: failed.length,
      printing_count: 0,
      total_count: asked.length,
      fail_details: failed.map((task) => ({
        task_id: task.id,
        template: task.template,
        template_name: nameOf(task.template),
        fail_reason: task.failReason,
        equipment_number: task.equipmentNumber,
      })),
      printing_details: [],
    };
  },

  'com.korvex.retail.peripheral.templateconfig.list/1.0.0': () => {
    // Shared by all entries; each spreads it first and adds its own id, name and code.
    const label = { type: 'tag', content: '', height: '30', width: '40' };
    return [
      ...Object.entries(LABELS).map(([biz, name]) => ({ ...label, id: 0, name, biz, sourceType: 'default' })),
      { ...label, id: 9001, name: '奶茶杯贴', biz: 'shopping-tag', sourceType: 'custom' },
    ];
  },
});
