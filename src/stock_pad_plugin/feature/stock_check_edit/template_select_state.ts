/*
 * Keeps what the template chooser needs: the pages loaded so far, the row the clerk has tapped,
 * and the check that the template is for. The mark is not stored but worked out from these three
 * by `markedTemplate`, so it can appear once a later page brings the check's own template.
 */
import { loadsPages } from '@/common_plugin/load';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import type { CheckTemplateSearchItem } from '@/stock_common_plugin/feature/stock_check/model/check_template';
import { CheckService } from '@/stock_common_plugin/feature/stock_check/service/check_service';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import type { CheckDetail } from './check_order';

type Template = CheckTemplateSearchItem;

export const templates = loadsPages('templates', {
  ask: async (_, __: null, pageNo) =>
    CheckService.searchCheckTemplate(await RetailAccount.getLpnId(), pageNo),
  keyOf: ({ templateNo, id }: Template) => templateNo ?? id ?? '',
});

/** The one that is marked: what the clerk has tapped, else that of the check, else the first. */
export function markedTemplate({
  templates: { items },
  picked,
  order,
}: TemplateSelectState): Template | null {
  if (picked) return picked;
  const { templateNo, templateName } = order;
  // The first row stands in only for a check without a template. If the check names one that is
  // not loaded, the result is null, so that no other template is marked in its place.
  if (!templateNo && !templateName) return items[0] ?? null;
  return (
    items.find((one) => !!templateNo && one.templateNo === templateNo) ??
    items.find((one) => !!templateName && one.templateName === templateName) ??
    null
  );
}

export class TemplateSelectState {
  templates = templates.initial(null);
  picked: Template | null = null;

  /** The check that the template is for. */
  constructor(
    readonly order: Pick<CheckDetail, 'templateNo' | 'templateName'>,
    readonly hasLines: boolean,
  ) {}
}

/**
 * Only `pick` has a reducer here; `confirm` and `close` leave this state as it is.
 */
export const TemplateSelectAction = actionTypes('TemplateSelectAction', {
  pick: payload<Template>(),
  confirm: payload(),
  close: payload(),
});

export const templateSelectReducers = reducerTable<TemplateSelectState>().on(
  TemplateSelectAction.pick,
  (state, picked) => copyWith(state, { picked }),
);
