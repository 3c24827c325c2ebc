import type { Anchor } from '@/toolkit/page_container';
import { showListSelectDialog } from '../choice_dialog/list_select_dialog';
import type { FormArrowCellModel, SelectDialogData } from './form_model';

interface Options<Change, Id> extends Pick<FormArrowCellModel<Change>, 'title' | 'isRequired' | 'isHidden'> {
  options: readonly SelectDialogData<Id>[];
  selectedId: readonly Id[];
  /** Default: true. */
  isSingle?: boolean;
  /** What this choice changes. Of a single choice there is always one. */
  change(ids: [Id, ...Id[]]): Change;
  /** What no choice at all changes. */
  clear?(): Change;
}

/** A row that opens a list to choose from, and shows what is chosen. */
export function optionsCell<Change, Id = number>(of: Options<Change, Id>) {
  const { options, selectedId, isSingle = true, change, clear, ...cell } = of;
  const chosen = selectedId.flatMap((chosenId) => options.find(({ id }) => id === chosenId) ?? []);
  return {
    cellType: 'Arrow' as const,
    ...cell,
    value: chosen.map(({ title }) => title).join('、'),
    async choose({ anchor }: { anchor: Anchor }): Promise<Change | null> {
      const ids = await showListSelectDialog(anchor, { title: cell.title, options, selectedId, isSingle });
      if (!ids) return null;
      return ids.length > 0 ? change(ids as [Id, ...Id[]]) : (clear?.() ?? null);
    },
  };
}
