/*
 * Loads the card templates for a card number and offers them as tiles, closing with the tapped one
 * under `templateModel`. The loader `templates` has to appear both in the state, which holds its
 * progress, and in the page's `loads`; the view draws the tiles from what has been loaded.
 */
import { LoadedView, loads } from '@/common_plugin/load';
import { text } from '@/toolkit/model';
import { page, pageState, type ViewProps } from '@/toolkit/page_store';
import { PhysicalCardService } from '../../../common/service/physical_card_service';
import { SidePage, Tiles } from './side_page';

const templates = loads('templates', (_, cardNo: string) =>
  PhysicalCardService.loopQueryCardTemplate(cardNo),
);

/** `cardNo`: whose own template comes first. */
class PhysicalCardTemplateState extends pageState('PhysicalCardTemplatePage', { cardNo: text.or('') }) {
  /**
   * Here `templates` on the right is the loader of the module, not this field. The initializer
   * runs after the base constructor, so `cardNo` has already been read from the arguments.
   */
  templates = templates.initial(this.cardNo);
}

const PhysicalCardTemplateView = ({ state, dispatch }: ViewProps<PhysicalCardTemplateState>) => (
  <SidePage title="选择卡模版">
    <LoadedView of={state.templates} dispatch={dispatch}>
      {(all) => (
        <Tiles
          items={all}
          textOf={({ templateName }) => templateName}
          resultOf={(template) => ({ templateModel: template.toJson() })}
        />
      )}
    </LoadedView>
  </SidePage>
);

/** The kinds of cards; closes with the chosen one. */
export const PhysicalCardTemplatePage = page({
  initState: ({ args }) => new PhysicalCardTemplateState(args),
  view: PhysicalCardTemplateView,
  loads: [templates],
});
