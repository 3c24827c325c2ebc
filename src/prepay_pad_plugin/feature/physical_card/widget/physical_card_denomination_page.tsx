/*
 * Offers the denominations handed over by the opener as tiles and closes with the tapped one under
 * `denominationModel`. The list arrives as JSON text, is parsed in the state's getter, and the
 * chosen model is turned back into plain JSON for the answer.
 */
import { NumAmountUtils } from '@/common_plugin/utils/amount_utils';
import { readJson } from '@/toolkit/host_link';
import { any, list, text } from '@/toolkit/model';
import { page, pageState, type ViewProps } from '@/toolkit/page_store';
import { PhysicalCardDenominationModel } from '../model/physical_card_denomination_model';
import { SidePage, Tiles } from './side_page';

class PhysicalCardDenominationState extends pageState('PhysicalCardDenominationPage', {
  denominationList: text.or('[]'),
}) {
  /**
   * Parsed anew at each access, so read it once per render. An entry for which `fromDynamicJson`
   * gives null or undefined is left out: three entries with one such among them make two tiles.
   */
  get denominations() {
    const infos = list(any).or([]).read(readJson(this.denominationList), 'denominationList');
    return infos.flatMap((info) => PhysicalCardDenominationModel.fromDynamicJson(info) ?? []);
  }
}

const PhysicalCardDenominationView = ({ state }: ViewProps<PhysicalCardDenominationState>) => (
  <SidePage title="初始面额">
    <Tiles
      items={state.denominations}
      textOf={({ originalPrice }) => NumAmountUtils.realPriceDisplay(originalPrice)}
      resultOf={(denomination) => ({ denominationModel: denomination.toJson() })}
    />
  </SidePage>
);

/** What a card of the chosen template can be worth; closes with the chosen one. */
export const PhysicalCardDenominationPage = page({
  initState: ({ args }) => new PhysicalCardDenominationState(args),
  view: PhysicalCardDenominationView,
});
