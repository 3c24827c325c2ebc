/*
 * Lists the choices of a combo's goods from the page's state and sends each tap back as an action.
 * The two kinds of choice are kept apart: a specification holds one value under the key of its
 * index, while the ticked values of all attributes share `selectedValues`. So the index of a
 * specification has to stay the same in the key, the texts, the enabled check and the action.
 */
import type { ReactNode } from 'preact/compat';
import {
  descForSkuItem,
  getPropItemKey,
  isPropEnabled,
  propertyList,
  surcharge,
  textForSkuItem,
} from '@/goods_common_plugin/feature/combo_sku_select/combo_sku_select_convert';
import {
  ComboSkuSelectAction,
  type ComboSkuSelectState,
} from '@/goods_common_plugin/feature/combo_sku_select/combo_sku_select_state';
import type { ComboGoodsPropertyModel } from '@/goods_common_plugin/feature/combo_sku_select/combo_sub_item';
import type { Dispatch } from '@/toolkit/page_store';
import style from './combo_sections.module.css';
import { ComboSkuSelectButton } from './combo_sku_select_button';

interface Props {
  state: ComboSkuSelectState;
  dispatch: Dispatch;
}

const Section = ({ title, note, children }: { title: string; note?: string; children: ReactNode }) => (
  <section aria-label={title}>
    <h3 className={style.title}>
      {title}
      {note && <small className={style.note}>{note}</small>}
    </h3>
    <div className={style.values}>{children}</div>
  </section>
);

/**
 * Puts both rules of an attribute into one note: one that is required and takes several values
 * reads "必选,可多选".
 */
const noteOf = ({ mustSelect, multiSelect }: ComboGoodsPropertyModel) =>
  `${mustSelect ? '必选' : '非必选'}${multiSelect ? ',可多选' : ''}`;

/** What there is to choose: the values of each specification, then those of each attribute. */
export const ComboSections = ({ state, dispatch }: Props) => (
  <>
    {state.subItem.propModels?.map(({ text, subProperties }, index) => (
      <Section key={getPropItemKey(index)} title={text}>
        {subProperties.map((item) => (
          <ComboSkuSelectButton
            key={String(item.dictId)}
            text={item.text}
            desc={descForSkuItem(state, item)}
            tagText={textForSkuItem(state, item, index)}
            isEnable={isPropEnabled(state, item.dictId, index)}
            isSelected={state.selectedPropItemMap[getPropItemKey(index)]?.dictId === item.dictId}
            onTap={() => dispatch(ComboSkuSelectAction.selectedPropItem({ index, item }))}
          />
        ))}
      </Section>
    ))}
    {propertyList(state).map((property) => (
      <PropertySection key={property.propertyName} property={property} state={state} dispatch={dispatch} />
    ))}
  </>
);

/**
 * Works out which values of one attribute can still be tapped.
 */
function PropertySection({ property, state, dispatch }: Props & { property: ComboGoodsPropertyModel }) {
  const { propertyName, propertyValues, multiSelect, multipleLimit } = property;
  // `selectedValues` also holds the ticks of other attributes, so only this attribute's own values
  // are counted.
  const count = propertyValues.filter((value) => state.selectedValues.has(value)).length;
  // Only an attribute with several choices can be full, and a limit that is missing or 0 means
  // none. With a limit of 2 and two ticks, the other values are disabled.
  const isFull = !!multiSelect && !!multipleLimit && count >= multipleLimit;
  return (
    <Section title={propertyName} note={noteOf(property)}>
      {propertyValues.map((value) => {
        // A ticked value stays enabled in a full attribute. Otherwise its button would ignore the
        // tap, and no tick could be taken back.
        const isSelected = state.selectedValues.has(value);
        return (
          <ComboSkuSelectButton
            key={String(value.valueId)}
            text={value.valueName}
            tagText={surcharge(value.price)}
            isEnable={isSelected || !isFull}
            isSelected={isSelected}
            onTap={() => dispatch(ComboSkuSelectAction.selectedPropertyItem({ property, value }))}
          />
        );
      })}
    </Section>
  );
}
