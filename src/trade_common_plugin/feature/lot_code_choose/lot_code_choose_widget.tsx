/*
 * Draws the lots with a search field above and the sum of chosen pieces below. Rows hold no state
 * of their own: checkbox and stepper both send a count for a place, the effect changes the lots,
 * and the new state comes back as properties. Search text goes the same way round, and filters
 * only what is drawn.
 */
import { LoadedView } from '@/common_plugin/load';
import {
  KQButton,
  KQCheckBox,
  KQCupertinoPageScaffold,
  KQSearchBar,
  KQStepperView,
} from '@/qelkitplugins_ui';
import type { Dispatch, ViewProps } from '@/toolkit/page_store';
import { LotCodeChooseAction, type LotcodeChooseState } from './lot_code_choose_state';
import style from './lot_code_choose_widget.module.css';
import type { LotCodeItem } from './lot_code_list_service';

export const LotCodeChooseWidget = ({ state, dispatch }: ViewProps<LotcodeChooseState>) => {
  // Typing and submitting both filter. Cancelling sends an empty text, which every code includes,
  // so all lots come back.
  const search = (text: string) => dispatch(LotCodeChooseAction.onSearchSubmit(text));
  return (
    <KQCupertinoPageScaffold
      backgroundColor="var(--kq-fill)"
      resizeToAvoidBottomInset
      foot={
        <>
          <output className={style.total}>
            已选 <strong>{state.selectedCount}</strong> 件商品
          </output>
          <KQButton
            title="确定"
            size="large2x"
            type="fill"
            width={168}
            onPressed={() => dispatch(LotCodeChooseAction.selectLotCodeList())}
          />
        </>
      }
    >
      <div className={style.search}>
        <KQSearchBar
          placeHolder="输入商品批号搜索"
          inputingCallback={search}
          inputSubmitted={search}
          clickCancel={() => search('')}
        />
      </div>
      <LoadedView of={state.lots} dispatch={dispatch}>
        {(all) => (
          <ul>
            {all.map(
              (lot, place) =>
                lot.lotCode.includes(state.keyword) && (
                  // biome-ignore lint/suspicious/noArrayIndexKey: codes can be missing, or the same
                  <LotRow key={place} lot={lot} place={place} isPad={state.isPad} dispatch={dispatch} />
                ),
            )}
          </ul>
        )}
      </LoadedView>
    </KQCupertinoPageScaffold>
  );
};

interface RowProps {
  lot: LotCodeItem;
  /**
   * Index in the unfiltered list: if a search leaves only the third of three lots, its row still
   * gets 2.
   */
  place: number;
  isPad: boolean;
  dispatch: Dispatch;
}

function LotRow({ lot, place, isPad, dispatch }: RowProps) {
  const { lotCode, stockNum, isSelected, checkedNum } = lot;
  // Ticking takes one, unticking none. The stepper's text becomes a whole number: "2.7" gives 2,
  // an empty or unreadable text gives 0, which unticks the row. The stepper's upper bound is never
  // below the current count, so a lone preselected lot with stock 0 still has its 1 within range.
  const take = (count: number) =>
    dispatch(LotCodeChooseAction.changeLotCodeNum({ place, checkedNum: count }));
  return (
    <li className={style.lot}>
      <KQCheckBox aria-label={lotCode} value={isSelected} onChanged={(isOn) => take(isOn ? 1 : 0)} />
      <span className={style.code}>
        {isPad ? '商品批号：' : '批号：'}
        {lotCode}
      </span>
      <span className={style.stock}>{isPad ? `可售库存 ${stockNum}` : `库存：${stockNum}件`}</span>
      <span>{isPad ? '选择数量' : '数量(件)'}</span>
      <KQStepperView
        type="Square"
        value={String(checkedNum)}
        minValue={isSelected ? '1' : '0'}
        maxValue={String(Math.max(stockNum, checkedNum))}
        decimalRange={0}
        stepperHeight={isPad ? 48 : 32}
        onChanged={(text) => take(Math.trunc(Number(text)) || 0)}
      />
    </li>
  );
}
