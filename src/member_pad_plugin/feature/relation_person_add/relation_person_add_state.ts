import { loads } from '@/common_plugin/load';
import { sayError } from '@/common_plugin/utils/say_reply';
import {
  type MultiRelationPerson,
  RelationPersonModel,
} from '@/member_common_plugin/common/model/relation_person';
import { MemberRelationService } from '@/member_common_plugin/common/service/member_relation_service';
import { any, bool, type Id, idOrText, model } from '@/toolkit/model';
import type { PageArguments } from '@/toolkit/page_container';
import { actionTypes, copyWith, type EffectContext, payload, reducerTable } from '@/toolkit/page_store';

class Arguments extends model('RelationPersonAddPage', {
  buyId: idOrText.or(0),
  isEditRelationPersonKey: bool.or(false),
  /** The person to edit: from our own list as it is, from the host as JSON. */
  editRelationPersonDataKey: any,
}) {}

export class RelationPersonAddState {
  readonly buyId: Id;
  readonly isEdit: boolean;
  relationPerson: RelationPersonModel;
  templates = templates.initial();

  constructor(args: PageArguments) {
    const opening = Arguments.fromJson(args);
    this.buyId = opening.buyId;
    this.isEdit = opening.isEditRelationPersonKey;
    this.relationPerson = personOf(opening.editRelationPersonDataKey);
  }
}

const personOf = (given: unknown) =>
  given instanceof RelationPersonModel ? given : RelationPersonModel.fromJson(given ?? {});

/** What a related person can be to a member. The page shows no place where a failure could stand. */
export const templates = loads('templates', async ({ anchor }: EffectContext<RelationPersonAddState>) => {
  try {
    const reply = await MemberRelationService.getRelationTemplateData();
    return reply.multiRelationPersonList;
  } catch (error) {
    sayError(anchor, error);
    throw error;
  }
});

export const MemberRelationPersonEditAction = actionTypes('MemberRelationPersonEditAction', {
  /** Lets the clerk choose beside the row. */
  chooseTemplate: payload<Element>(),
  changeRelationTemplate: payload<MultiRelationPerson>(),
  chooseBirthday: payload(),
  changeBirthday: payload<string>(),
  addRelationPerson: payload(),
  editRelationPerson: payload(),
  deleteRelationPerson: payload(),
});

const changePerson = (state: RelationPersonAddState, changes: Partial<RelationPersonModel>) =>
  copyWith(state, { relationPerson: copyWith(state.relationPerson, changes) });

export const relationPersonAddReducers = reducerTable<RelationPersonAddState>(templates.reducers)
  .on(MemberRelationPersonEditAction.changeRelationTemplate, (state, template) =>
    changePerson(state, {
      name: template.relationAppellation ?? '',
      presetRelationId: template.presetRelationId ?? 0,
      relationPersonId: template.relationPersonId ?? 0,
    }),
  )
  .on(MemberRelationPersonEditAction.changeBirthday, (state, birthday) => changePerson(state, { birthday }));
