/*
 * Fills a check with the goods of a template. The effect at the end opens a popup page with a
 * state of its own, where confirm loads the goods of the marked template and closes the page with
 * them as lines. The effect then puts these lines in the place of the order's own; a popup closed
 * without a result changes nothing.
 */
import { offered } from '@/common_plugin/load';
import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import { KQLoading, KQToast, showModalPopup } from '@/qelkitplugins_ui';
import type { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import { CheckService } from '@/stock_common_plugin/feature/stock_check/service/check_service';
import { type Anchor, closePage } from '@/toolkit/page_container';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  effectTable,
  PageView,
  page,
  payload,
} from '@/toolkit/page_store';
import { OrderEditAction } from '../../common/widget/stock_receipt/edit_main';
import type { CheckDetail, CheckEditState } from './check_order';
import { templateLines } from './template_lines';
import {
  markedTemplate,
  TemplateSelectAction,
  TemplateSelectState,
  templateSelectReducers,
  templates,
} from './template_select_state';
import { TemplateSelectView } from './template_select_view';

export const CheckEditAction = actionTypes('CheckEditAction', {
  /** Offers the templates that a check can be filled with. */
  onSelectTemplate: payload(),
});

/** A template with its goods, as lines of a check. */
interface ChosenTemplate extends Pick<CheckDetail, 'templateNo' | 'templateName'> {
  lines: CheckOrderGoods[];
}

const QUESTION = '切换模板，将会清空该盘点单中的所有商品及实盘数据，确认要切换模板吗？';

async function confirm(context: EffectContext<TemplateSelectState>) {
  const { anchor, state } = context;
  // As long as the templates have not been loaded, nothing can be marked, so this goes to the load
  // instead of telling the clerk to choose.
  if (!state.templates.value) return offered(context, ({ templates }) => templates);
  const chosen = markedTemplate(state);
  if (!chosen)
    return KQToast.show(anchor, state.templates.items.length > 0 ? '请选择盘点模板' : '暂无可选盘点模板');
  // Asked before the goods are fetched: whoever declines causes no request and stays in the popup
  // with his choice.
  if (state.hasLines && (await showAlert(anchor, QUESTION, ['取消', '确认'])) !== '确认') return;
  const { templateNo, templateName } = chosen;
  const goods = await KQLoading.reading(anchor, () =>
    CheckService.queryAllCheckTemplateGoods(templateNo ?? ''),
  );
  // Without goods the popup stays open, so that he can confirm again or mark another template.
  if (goods) closePage(anchor, { templateNo, templateName, lines: templateLines(goods) });
}

const chooseTemplate = (anchor: Anchor, { detail, goodsList }: CheckEditState) => {
  const TemplateSelectPage = page({
    // Whether there are lines is read once, at the opening; scans can't add any meanwhile, since
    // the effect below holds their queue.
    initState: () => new TemplateSelectState(detail, goodsList.length > 0),
    view: TemplateSelectView,
    loads: [templates],
    reducers: templateSelectReducers,
    effects: effectTable<TemplateSelectState>()
      .on(TemplateSelectAction.confirm, confirm)
      .on(TemplateSelectAction.close, (context) => closePage(context.anchor)),
  });
  const size = { width: 720, height: 520 };
  return showModalPopup<ChosenTemplate>(anchor, () => <PageView page={TemplateSelectPage} />, size);
};

/** Lets the clerk fill the check with the goods of a template. Scans wait: they count in the new lines. */
export const templateEffects = effectTable<CheckEditState>().on(CheckEditAction.onSelectTemplate, (context) =>
  context.state.scans.next(async () => {
    const chosen = await chooseTemplate(context.anchor, context.state);
    if (!chosen) return;
    // Read only after the popup has closed, so that the copies build on the order as it is then.
    const { detail, goods } = context.state;
    const { templateNo, templateName, lines } = chosen;
    // One update changes all of it together: segment, shown and selected may still point to lines
    // that are gone. An empty template selects nothing.
    context.dispatch(
      OrderEditAction.update({
        detail: copyWith(detail, { templateNo, templateName }),
        segment: null,
        goods: copyWith(goods, {
          items: lines,
          shown: null,
          selected: lines[0]?.uniqueId ?? null,
        }),
      }),
    );
  }),
);
