/*
 * Lets a clerk choose the columns that the goods of an application show. The template is loaded
 * first; until it is there, a popup frame holds the loading view, and then the column editor takes
 * over. Saving sends the shown columns under the id of that same template and closes the page with
 * true, by which the opener knows that something has changed.
 */
import { useRef } from 'preact/compat';
import { LoadedView, loads } from '@/common_plugin/load';
import { KQLoading } from '@/qelkitplugins_ui';
import { supplyTemplateUpdateTrack } from '@/stock_common_plugin/common/utils/event_tracker/event_tracker';
import type { StockTemplateItem } from '@/stock_common_plugin/feature/stock_template/model/stock_template';
import { StockFormTemplateService } from '@/stock_common_plugin/feature/stock_template/service/supply_form_template_service';
import { closePage } from '@/toolkit/page_container';
import { actionTypes, effectTable, page, payload, type ViewProps } from '@/toolkit/page_store';
import { SupplyCustomTemplate } from '../../../common/widget/stock_receipt/custom_template/supply_custom_template';
import { ReceiptPopup } from '../../../common/widget/stock_receipt/popup/receipt_popup';

const template = loads('template', StockFormTemplateService.queryStockTemplate);

class DemandApplyEditTemplateState {
  template = template.initial();
}

const TemplateAction = actionTypes('TemplateAction', {
  /** Shows these columns, and no others. */
  onSave: payload<StockTemplateItem[]>(),
});

function DemandApplyEditTemplateView({ state, dispatch }: ViewProps<DemandApplyEditTemplateState>) {
  // closePage is given an element of the page as its anchor. The empty div below exists only to be
  // that element while the frame is shown.
  const place = useRef<HTMLDivElement>(null);
  const { value } = state.template;
  // The editor replaces the whole frame as soon as there is a value. That is why the LoadedView
  // further down draws nothing for a loaded template: it only serves the time before.
  if (value)
    return (
      <SupplyCustomTemplate template={value} onSave={(shown) => dispatch(TemplateAction.onSave(shown))} />
    );
  return (
    <ReceiptPopup title="自定义列设置" bottom={null} onClose={() => closePage(place.current)}>
      <div ref={place} />
      <LoadedView of={state.template} dispatch={dispatch}>
        {() => null}
      </LoadedView>
    </ReceiptPopup>
  );
}

/** Which columns the goods of an application have. Closes with true once that is saved. */
export const DemandApplyEditTemplatePage = page({
  initState: () => new DemandApplyEditTemplateState(),
  view: DemandApplyEditTemplateView,
  loads: [template],
  effects: effectTable<DemandApplyEditTemplateState>().on(
    TemplateAction.onSave,
    async ({ anchor, state }, shown) => {
      // The update needs the id of the loaded template. Without one the effect ends here: nothing
      // is sent and the page stays open.
      const id = state.template.value?.id;
      if (id === undefined) return;
      const keys = shown.map(({ configKey }) => configKey);
      // Tracked before the request, so the event counts attempts to save, not successes.
      supplyTemplateUpdateTrack('joinDemandApply', 'edit', keys);
      await KQLoading.during(anchor, () => StockFormTemplateService.updateStockTemplate(shown, id));
      // Has to come after the awaited update: if that rejects, this line is not reached, and
      // nobody is told of a change that was not saved.
      closePage(anchor, true);
    },
  ),
});
