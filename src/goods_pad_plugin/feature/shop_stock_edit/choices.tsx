/*
 * Offers the choices for editing stock as groups of chips: the values of each specification, and
 * the reasons for a loss. What is chosen lives in the state, and a tap dispatches an action. For a
 * specification the state maps kId to one vId, so at most one value is marked in a group, while
 * the reasons are a list that can hold several.
 */
import { lossStockReasons } from '@/goods_common_plugin/feature/shop_sellable_stock/definition/loss_stock_reason';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import style from './choices.module.css';
import { ShopStockEditAction, type ShopStockProps } from './shop_stock_edit_state';
import { SpecUtils } from './spec_utils';

/** The specifications by which a SKU is chosen. */
export const Specs = ({ state, dispatch, goods }: ShopStockProps) => (
  <>
    {SpecUtils.buildSpecItems(goods.skuList).map(({ kId, kName, values }) => (
      <section key={kId} className={style.group}>
        <h2>{kName}</h2>
        <div className={style.chips}>
          {values.map(({ vId, vName }) => (
            <Chip
              key={vId}
              text={vName}
              isChosen={state.selectedSpecs.get(kId) === vId}
              hasTick
              onTap={() => dispatch(ShopStockEditAction.selectSpec(new Map([[kId, vId]])))}
            />
          ))}
        </div>
      </section>
    ))}
  </>
);

/**
 * A reason is found by identity, so selectedReasons must hold the very objects of
 * lossStockReasons, not copies.
 */
export const LossReasons = ({ state, dispatch }: ShopStockProps) => (
  <section className={style.group}>
    <h2>原因</h2>
    <div className={style.chips}>
      {lossStockReasons.map((reason) => (
        <Chip
          key={reason.code}
          text={reason.text}
          isChosen={state.selectedReasons.includes(reason)}
          onTap={() => dispatch(ShopStockEditAction.toggleReason(reason))}
        />
      ))}
    </div>
  </section>
);

interface ChipProps {
  text: string;
  isChosen: boolean;
  /** In its corner, while it is chosen. */
  hasTick?: boolean;
  onTap: () => unknown;
}

/**
 * A component of its own, so that usePress runs once per chip and the number of chips can change
 * without upsetting the order of hooks.
 */
const Chip = ({ text, isChosen, hasTick, onTap }: ChipProps) => (
  <button type="button" className={style.chip} aria-pressed={isChosen} {...usePress(onTap)}>
    {text}
    {hasTick && isChosen && <KQIcon icon={KQIcons.tick} size={24} className={style.tick} />}
  </button>
);
