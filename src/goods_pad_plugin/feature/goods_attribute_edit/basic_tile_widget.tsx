/*
 * Draws one attribute as a tile that unfolds to its values, each with a switch. The values come
 * grouped by `groupsOf`, so a row and its switch stand for a whole group. Flipping a switch asks
 * first and then dispatches the group; the row itself stores nothing.
 */
import { useRef } from 'preact/compat';
import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import type { GoodsProperty } from '@/goods_common_plugin/feature/goods_manager/model/goods_property_model';
import { KQIcon, KQIcons, KQSwitch } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import style from './basic_tile_widget.module.css';
import { GoodsAttributeEditAction, groupsOf, type TextModelsGroup } from './goods_attribute_edit_state';

interface Props {
  property: GoodsProperty;
  startsOpen: boolean;
  dispatch: Dispatch;
}

/** An attribute, which opens to its values. */
export const BasicTileWidget = ({ property, startsOpen, dispatch }: Props) => (
  <details className={style.tile} open={startsOpen}>
    <summary className={style.title}>
      {property.propName ?? '-'}
      <KQIcon icon={KQIcons.down} size={20} className={style.arrow} />
    </summary>
    <ul>
      {groupsOf(property).map((group) => (
        <ValueRow key={group.textName ?? ''} group={group} dispatch={dispatch} />
      ))}
    </ul>
  </details>
);

/**
 * The switch shows `isOn` from the group, so it follows the state and not the tap.
 */
function ValueRow({ group, dispatch }: { group: TextModelsGroup; dispatch: Dispatch }) {
  const { textName, isOn } = group;
  const name = textName ?? '-';
  const change = async () => {
    const what = isOn ? '禁用' : '启用';
    const question = (
      <>
        <strong>确定{what}此属性值吗？</strong>
        <p className={style.content}>
          {what}后，下单时{isOn && '不'}可选此属性
        </p>
      </>
    );
    // The button's text is also the answer that is compared below, so both have to come from this
    // one constant.
    const yes = `确定${what}`;
    // Any other answer, such as 取消, ends here and changes nothing.
    if ((await showAlert(row.current, question, ['取消', yes])) === yes)
      await dispatch(GoodsAttributeEditAction.updatePropertySwitch(group));
  };
  const row = useRef<HTMLLIElement>(null);
  return (
    <li ref={row} className={style.value}>
      <span className={style.name}>{name}</span>
      <KQSwitch aria-label={name} value={isOn} onChanged={change} />
    </li>
  );
}
