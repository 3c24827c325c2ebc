/*
 * Holds the state of the relation page, the load that fills it and the actions that the page
 * understands. The page's arguments decide whether the relation is to be read from the server or
 * starts empty.
 */
import { loads } from '@/common_plugin/load';
import { MemberRelationDetailModel } from '@/member_common_plugin/common/model/customer_relation';
import { RelationService } from '@/member_common_plugin/common/service/relation_service';
import { idOrText } from '@/toolkit/model';
import { actionTypes, copyWith, type EffectContext, pageState, payload } from '@/toolkit/page_store';

export class MemberRelationDetailOrCreateState extends pageState('MemberRelationDetailOrCreatePage', {
  /** Whose relation it is. */
  buyerId: idOrText.or(0),
  /** Absent for a new one. */
  relationId: idOrText,
}) {
  /**
   * With an id of null or 0 there is nothing to ask for, so the load stays idle and gets an empty
   * model as its value, which lets the form show at once.
   */
  relation = this.relationId
    ? relation.initial()
    : copyWith(relation.idle(), { value: new MemberRelationDetailModel() });

  /**
   * Only null means new; an id of 0 does not.
   */
  get isNew() {
    return this.relationId === null;
  }
}

/** The relation as it is shown and saved. */
export const relation = loads(
  'relation',
  ({ state }: EffectContext<MemberRelationDetailOrCreateState>): Promise<MemberRelationDetailModel> =>
    RelationService.queryDetailRelation(state.buyerId, state.relationId ?? 0),
);

export const MemberRelationDetailOrCreateAction = actionTypes('MemberRelationDetailOrCreateAction', {
  openMember: payload(),
  createOrUpdateMemberRelation: payload(),
  deleteMemberRelation: payload(),
});

/**
 * The chosen text itself is saved as relation_type_name, so changing a label here changes what is
 * sent.
 */
export const relationTypes = [
  '同行人',
  '推荐人',
  '情侣',
  '朋友',
  '同事',
  '父母',
  '姐妹',
  '兄弟',
  '孩子',
  '亲戚',
  '其他',
];
