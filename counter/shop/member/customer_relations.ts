/*
 * Keeps who is related to whom among the members, and answers with the details of the other one. A
 * relation stores only the two ids and its type; names, phones and levels are read from the
 * members on each request, so they follow later changes.
 */
import { type Params, records, refuse, serverApis } from '../shop';
import { levelOf } from './benefit_cards';
import { genderOf, members } from './members';

/**
 * Goes one way: the first one is listed for 3003, but not for 3005.
 */
interface CustomerRelation {
  id: number;
  /** Whose relation it is, and to whom. */
  uid: number;
  relationUid: number;
  type: string;
}

const relations = records<CustomerRelation>('customer_relations', () => [
  { id: 8001, uid: 3003, relationUid: 3005, type: '同事' },
]);

const row = ({ id, uid, relationUid, type }: CustomerRelation) => ({
  id,
  uid,
  relation_uid: relationUid,
  relation_name: members.get(relationUid).name,
  relation_type_name: type,
});

function save({ id, uid, relation_uid, relation_type_name }: Params) {
  const relationUid = members.get(relation_uid).id;
  if (relationUid === members.get(uid).id) refuse(400, '不能和自己建立关系');
  // An edit changes the other member and the type, never whose relation it is; the uid sent along
  // only serves the check above.
  if (id) Object.assign(relations.get(id), { relationUid, type: relation_type_name });
  else relations.add({ uid, relationUid, type: relation_type_name });
  return true;
}

export default serverApis({
  'korvex.retail.scrm.list.customerRelation/1.0.0': ({ uid }) =>
    relations.rows.filter((relation) => relation.uid === uid).map(row),

  'korvex.retail.scrm.get.customerRelationDetail/1.0.0': ({ id }) => {
    const relation = relations.get(id);
    const other = members.get(relation.relationUid);
    // The phone is sent as a number here, but as it is kept in the basic data below.
    return {
      ...row(relation),
      mobile: Number(other.phone),
      gender: genderOf(other),
      level: levelOf(other),
      head_img_url: null,
    };
  },

  'korvex.retail.scrm.add.customerRelation/1.0.0': save,

  'korvex.retail.scrm.delete.customerRelation/1.0.0': ({ id }) => {
    relations.remove(relations.get(id).id);
    return true;
  },

  'korvex.customer.basic/1.0.0/get': ({ buyerId }) => {
    const member = members.get(buyerId);
    return {
      buyer_id: member.id,
      mobile: member.phone,
      name: member.name,
      gender: genderOf(member),
      avatar_url: null,
      level: levelOf(member),
    };
  },
});
