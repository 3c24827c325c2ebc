/*
 * Wraps the server calls about a member's related persons: the shop's relation template, the list,
 * and adding, editing and deleting. Each call names its API, sends its parameters and hands
 * callServer a reader that turns the answer into models or, for the three that save, a boolean.
 */
import { callServer } from '@/qel_net_plugin';
import { bool, type Id, shownListOf } from '@/toolkit/model';
import {
  type RelationAddModel,
  type RelationDeleteModel,
  RelationListResponseModel,
  RelationTemplateResponseModel,
} from '../model/relation_person';

const isDone = (result: unknown) => bool.required.read(result, 'result');

/** The people around a member whose birthdays the shop remembers. Saving tells whether the server has taken it. */
export const MemberRelationService = {
  getRelationTemplateData: () =>
    callServer(
      'korvex.retail.retailRelationAttributeConfigService.query.queryRelationInfoAndConfigInfo/1.0.0',
      { user_cache: false },
      (result) => RelationTemplateResponseModel.fromJson(result),
    ),

  getMemberRelationPersonList: (userId: Id) =>
    callServer(
      'korvex.scrm.relationPersonService.query.getRelationPersonInfo/1.0.0',
      { user_id: userId },
      (result) => shownListOf(() => RelationListResponseModel).read(result, 'result'),
    ),

  // Only user_id and relation_info go out; the relation_user_id that the type demands is dropped.
  addRelationPerson: ({ user_id, relation_info }: RelationAddModel) =>
    callServer(
      'korvex.scrm.relationPersonService.create.createRelationPersonInfo/1.0.0',
      { user_id, relation_info },
      isDone,
    ),

  // Unlike adding, this sends the whole model, relation_user_id included.
  editRelationPerson: (person: RelationAddModel) =>
    callServer(
      'korvex.scrm.relationPersonService.update.updateRelationPersonInfo/1.0.0',
      { ...person },
      isDone,
    ),

  deleteRelationPerson: (person: RelationDeleteModel) =>
    callServer(
      'korvex.scrm.relationPersonService.delete.deleteRelationPersonInfo/1.0.0',
      { ...person },
      isDone,
    ),
};
