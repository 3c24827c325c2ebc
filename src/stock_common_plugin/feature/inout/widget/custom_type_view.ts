import { showChoicePopover } from '@/common_plugin/widget/choice_popover/show_choice_popover';
import type { Anchor } from '@/toolkit/page_container';
import type { CustomType } from '../model/custom_type';

export const CustomTypeView = {
  /**
   * Lets a clerk choose a reason beside its row; null when he leaves it as it is.
   *
   *     const reason = await CustomTypeView.show(row, '选择出库原因', reasons, detail.customType);
   */
  show: (anchor: Anchor, title: string, types: readonly CustomType[], selectedId: CustomType['id']) =>
    showChoicePopover(anchor, {
      choices: types,
      textOf: ({ name }) => name ?? '-',
      isChosen: ({ id }) => id === selectedId,
      title,
      direction: 'left',
      width: 240,
      arrowWidth: 12,
      arrowHeight: 6,
    }),
};
