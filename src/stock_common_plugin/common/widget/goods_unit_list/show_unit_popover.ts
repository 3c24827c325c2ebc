import { showChoicePopover } from '@/common_plugin/widget/choice_popover/show_choice_popover';
import type { Anchor } from '@/toolkit/page_container';
import type { GoodsUnit } from '../../../feature/multi_unit/model/goods_unit';

interface Options {
  /** Moves the point of the anchor that the arrow aims at. */
  arrowDxOffset?: number;
  /** Leaves out the bar with "取消". */
  excludeTitle?: boolean;
}

/**
 * Lets a clerk choose the unit of a goods line beside its cell; null when he leaves it as it is.
 *
 *     const unit = await showUnitPopover(cell, line.appCurrentOrderUnit, MultiUnit.appUnits(line));
 */
export const showUnitPopover = (
  anchor: Anchor,
  current: GoodsUnit | null,
  units: readonly GoodsUnit[],
  { arrowDxOffset = 0, excludeTitle = false }: Options = {},
) =>
  showChoicePopover(anchor, {
    choices: units,
    textOf: ({ name }) => name ?? '',
    isChosen: ({ name }) => name === current?.name,
    title: excludeTitle ? undefined : '选择单位',
    label: '选择单位',
    direction: 'right',
    width: 246,
    arrowWidth: 12,
    arrowHeight: 6,
    arrowDxOffset,
  });
