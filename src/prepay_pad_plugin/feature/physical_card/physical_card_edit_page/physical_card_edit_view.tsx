/*
 * Draws the page around the form: mode buttons above, subtotals and the add button below. It keeps
 * no state of its own; what it shows comes from the page's state, and presses go out as actions
 * whose effects change that state. Colour and corner reach the stylesheet as CSS variables.
 */
import type { CSSProperties } from 'preact/compat';
import { NumAmountUtils } from '@/common_plugin/utils/amount_utils';
import { KQButton, usePress } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { PhysicalCardModeType } from '../model/physical_card_model';
import { PhysicalCardEditAction, type PhysicalCardEditState } from './physical_card_edit_state';
import style from './physical_card_edit_view.module.css';
import { PhysicalCardForm } from './physical_card_form';

const modes = [
  [PhysicalCardModeType.single, '单卡销售'],
  [PhysicalCardModeType.multiple, '多卡销售'],
] as const;

export function PhysicalCardEditView({ state, dispatch }: ViewProps<PhysicalCardEditState>) {
  const { themeColor, corner, model } = state;
  // Amounts are fen for one card and the count is in thousandths, hence the division: 9000 fen at
  // a count of 3000 make 27000 fen.
  const total = (fen: number) => NumAmountUtils.realPriceDisplaySymbol((fen * model.count) / 1000);
  return (
    <div className={style.page} style={{ '--theme': themeColor, '--corner': `${corner}px` } as CSSProperties}>
      <header>
        {modes.map(([mode, title]) => (
          <ModeButton
            key={mode}
            title={title}
            isSelected={mode === model.type}
            onPressed={() => dispatch(PhysicalCardEditAction.selectModeAction(mode))}
          />
        ))}
      </header>
      <main>
        <PhysicalCardForm state={state} dispatch={dispatch} />
      </main>
      <footer>
        <p>
          本金小计：{total(model.singlePrincipal)}，赠送金小计：{total(model.singleFreeGold)}
          <i> ｜ </i>
          面额小计：{total(model.singleDenomination)}
        </p>
        <KQButton
          title="添加"
          size="normal"
          type="fill"
          customStyle={{ backgroundColor: themeColor, highlightBackgroundColor: themeColor }}
          onPressed={() => dispatch(PhysicalCardEditAction.addCardAction())}
        />
      </footer>
    </div>
  );
}

interface ModeButtonProps {
  title: string;
  isSelected: boolean;
  onPressed: () => void;
}

/**
 * Pressing the mode that is already selected also dispatches, and the sale is reset then too. The
 * aria-pressed attribute tells assistive technology which mode is active.
 */
const ModeButton = ({ title, isSelected, onPressed }: ModeButtonProps) => (
  <button type="button" aria-pressed={isSelected} {...usePress(onPressed)}>
    {title}
  </button>
);
