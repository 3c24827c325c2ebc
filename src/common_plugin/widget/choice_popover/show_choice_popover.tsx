import { KQNavigationBar } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import { showPopover } from '../ui_kits/popover/show_popover';
import { ChoiceList, type Choices } from './choice_list';

type PopoverOptions = NonNullable<Parameters<typeof showPopover>[2]>;

interface Options<Choice> extends Choices<Choice>, Omit<PopoverOptions, 'height' | 'constraints'> {
  /** In a bar with "取消" above the rows. */
  title?: string;
}

/**
 * Lets the user choose one of a few beside an element; null when he leaves it as it is.
 *
 *     const unit = await showChoicePopover(cell, {
 *       choices: goods.units,
 *       textOf: ({ name }) => name,
 *       isChosen: ({ name }) => name === line.unit.name,
 *       direction: 'right',
 *     });
 */
export const showChoicePopover = <Choice,>(anchor: Anchor, options: Options<Choice>) =>
  showPopover<Choice>(
    anchor,
    (popover) => (
      <>
        {options.title && (
          <KQNavigationBar
            isBig={false}
            title={options.title}
            leadingItems={[{ text: '取消', onPressed: () => popover.close() }]}
          />
        )}
        <ChoiceList {...options} label={options.label ?? options.title} onChoose={popover.close} />
      </>
    ),
    { width: 240, barrierColor: 'transparent', ...options },
  );
