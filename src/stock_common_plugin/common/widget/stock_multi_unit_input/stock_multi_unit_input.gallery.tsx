/*
 * Shows the input of a count in several units and the choice of a single unit, both for the same
 * sample goods. Each component opens its panel from a button, waits for the result and puts it on
 * that button. The states differ in the units that are passed in and in whether the choice has a
 * title.
 */
import { useState } from 'preact/compat';
import { KQModalRoute } from '@/common_plugin/widget/modal/modal_route';
import type { GalleryEntry } from '../../../../../gallery/gallery_entry';
import { GoodsUnit, GoodsUnitType } from '../../../feature/multi_unit/model/goods_unit';
import { showUnitPopover } from '../goods_unit_list/show_unit_popover';
import { StockMultiUnitInput } from './stock_multi_unit_input';

/**
 * The stock unit is the bottle; the larger ones are order units.
 */
const { order, stock } = GoodsUnitType;
const bottle = new GoodsUnit({ name: '瓶', conversionRule: 1000, unitType: stock });
/**
 * The rules are in proportion to the bottle's 1000: "箱" is 24 times as much and "托" 960 times, or
 * 40 of "箱". The cast is needed because the pairs are inferred as arrays of text or number.
 */
const units = [
  bottle,
  ...[
    ['箱', 24_000],
    ['托', 960_000],
  ].map(
    ([name, conversionRule]) =>
      new GoodsUnit({ name, conversionRule, unitType: order } as Partial<GoodsUnit>),
  ),
];

/**
 * The confirmed total closes the panel and becomes the result of `push`. A null result replaces an
 * earlier total and shows "-", while a total of 0 is shown as 0.
 */
function Count({ of }: { of: GoodsUnit[] }) {
  const [total, setTotal] = useState<number | null>(null);
  const open = async (button: Element) =>
    setTotal(
      await KQModalRoute.push<number>(button, 0.6, (panel) => (
        <StockMultiUnitInput title="盘点数量" units={of} maxValue="999999.999" onConfirm={panel.close} />
      )),
    );
  return (
    <button type="button" onClick={(event) => open(event.currentTarget)}>
      盘点数量 {total ?? '-'}
    </button>
  );
}

/**
 * Null from the popover means that nothing was chosen, so the unit stays.
 */
function Unit({ excludeTitle }: { excludeTitle?: boolean }) {
  const [unit, setUnit] = useState(bottle);
  const open = async (button: Element) =>
    setUnit((await showUnitPopover(button, unit, units, { excludeTitle })) ?? unit);
  return (
    <button type="button" onClick={(event) => open(event.currentTarget)}>
      {unit.name}
    </button>
  );
}

/**
 * `slice(1)` drops the bottle and leaves only order units.
 */
export default {
  title: 'Units of goods',
  states: {
    'a count in several units': () => <Count of={units} />,
    'in one unit': () => <Count of={[bottle]} />,
    'without a stock unit': () => <Count of={units.slice(1)} />,
    'choose the unit': () => <Unit />,
    'choose the unit, without a title': () => <Unit excludeTitle />,
  },
} satisfies GalleryEntry;
