/*
 * Wraps the server calls that list, show, save and delete a member's relations to other customers,
 * and the lookup of a customer by buyer id and phone number. The keepSecret calls run when the
 * module is loaded, so they come before any request made through RelationService.
 */
import { callServer } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import { bool, type Id, shownListOf } from '@/toolkit/model';
import {
  type CreateOrUpdateRelation,
  MemberBaseInfoModel,
  MemberRelationDetailModel,
  MemberRelationListModel,
} from '../model/customer_relation';

const MEMBER = 'korvex.customer.basic/1.0.0/get';
const RELATE = 'korvex.retail.scrm.add.customerRelation/1.0.0';
// The key must match the parameter name in queryMemberInfo, and MEMBER is shared so that both
// calls name the same API.
keepSecret(MEMBER, 'userMobile');
// relation_name is a field of CreateOrUpdateRelation, which is sent under its own keys.
keepSecret(RELATE, 'relation_name');

const isDone = (result: unknown) => bool.required.read(result, 'result');

/** The relations of a member to other customers of the shop. */
export const RelationService = {
  queryMemberRelatonList: (uid: Id) =>
    callServer('korvex.retail.scrm.list.customerRelation/1.0.0', { uid }, (result) =>
      shownListOf(() => MemberRelationListModel).read(result, 'result'),
    ),

  queryDetailRelation: (uid: Id, id: Id) =>
    callServer('korvex.retail.scrm.get.customerRelationDetail/1.0.0', { uid, id }, (result) =>
      MemberRelationDetailModel.fromJson(result),
    ),

  queryMemberInfo: (buyerId: string, userMobile: string) =>
    callServer(MEMBER, { buyerId, userMobile }, (result) => MemberBaseInfoModel.fromJson(result)),

  /** Whether the server has taken it. */
  createOrUpdateMemberRelation: (relation: CreateOrUpdateRelation) =>
    callServer(RELATE, { ...relation }, isDone),

  deleteMemberRelation: (id: Id) =>
    callServer('korvex.retail.scrm.delete.customerRelation/1.0.0', { id }, isDone),
};
