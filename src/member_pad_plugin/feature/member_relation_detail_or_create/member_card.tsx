/*
 * Shows the member picked for a relation: portrait, name, form of address, level badge and mobile
 * number, with a button to pick another. It keeps no state; everything comes from the relation,
 * and the button only calls onChange.
 */
import { KqImage } from '@/common_plugin/utils/kq_image';
import type { MemberRelationDetailModel } from '@/member_common_plugin/common/model/customer_relation';
import { MemberUtils } from '@/member_common_plugin/common/utils/member_utils';
import { KQButton } from '@/qelkitplugins_ui';
import style from './member_card.module.css';

/**
 * A gender that is missing or not listed finds no entry, and React then renders nothing for it.
 */
const titles: Record<number, string> = { 1: '男士', 2: '女士' };
/**
 * Inclusive: 0 to 10 get a badge, so 10 shows "V10" and 11 shows none. A missing level counts as 0
 * and shows "V0".
 */
const HIGHEST_LEVEL = 10;

interface Props {
  relation: MemberRelationDetailModel;
  onChange: () => unknown;
}

/** The chosen other side of a relation. */
export function MemberCard({ relation, onChange }: Props) {
  const name = relation.relationName ?? '';
  const level = relation.level ?? 0;
  // The first letter of the name, handed to KqImage as its error content.
  const portrait = <span className={style.letter}>{name.slice(0, 1)}</span>;
  return (
    <section className={style.card}>
      <div className={style.portrait}>
        <KqImage
          url={MemberUtils.stringNullFilter(relation.headImgUrl)}
          width={68}
          height={68}
          error={portrait}
        />
      </div>
      <div className={style.texts}>
        <h2>
          <span>{name}</span>
          <small>{titles[relation.gender ?? 0]}</small>
          {level >= 0 && level <= HIGHEST_LEVEL && <b>{`V${level}`}</b>}
        </h2>
        <p>{relation.mobile}</p>
      </div>
      <KQButton title="更换" size="small" type="ghost" onPressed={onChange} />
    </section>
  );
}
