import { type Id, id, int, model, rule, snakeKeys, text } from '@/toolkit/model';

/** A phone number, which some server APIs send as a number. Without one: "". */
const phone = rule<string>((value) => (value ? String(value) : '')).or('');

/** What the server knows of a customer who is chosen as the other side of a relation. */
export class MemberBaseInfoModel extends model(
  'MemberBaseInfoModel',
  snakeKeys({ buyerId: id, mobile: phone, name: text, gender: int, avatarUrl: text, level: int }),
) {}

/** A row of a member's relations to other customers. */
export class MemberRelationListModel extends model(
  'MemberRelationListModel',
  snakeKeys({ uid: id, relationUid: id, relationName: text, relationTypeName: text, id }),
) {}

/** One relation, with what is shown of the other customer. */
export class MemberRelationDetailModel extends model(
  'MemberRelationDetailModel',
  snakeKeys({
    uid: id,
    /** 1 a man, 2 a woman. */
    gender: int,
    level: int,
    relationUid: id,
    id,
    mobile: phone,
    relationTypeName: text,
    headImgUrl: text,
    relationName: text,
  }),
) {}

export interface CreateOrUpdateRelation {
  /** Whose relation it is. */
  uid: Id;
  relation_name: string | null;
  relation_uid: Id | null;
  relation_type_name: string | null;
  /** Null for a new one. */
  id: Id | null;
}
