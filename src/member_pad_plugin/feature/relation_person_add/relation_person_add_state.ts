import { loads } from '@/common_plugin/load';
import { sayError } from '@/common_plugin/utils/say_reply';
import {
  type MultiRelationPerson,
  RelationPersonModel,
} from '@/member_common_plugin/common/model/relation_person';
import { MemberRelationService } from '@/member_common_plugin/common/service/member_relation_service';
import { any, bool, idOrText } from '@/toolkit/model';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  pageState,
  payload,
  reducerTable,
} from '@/toolkit/page_store';

export class RelationPersonAddState extends pageState('RelationPersonAddPage', {
  buyId: idOrText.or(0),
  isEdit: bool.or(false).key('isEditRelationPersonKey'),
  /** The person to edit: from our own list as it is, from the host as JSON. */
  editRelationPersonDataKey: any,
}) {
  relationPerson = personOf(this.editRelationPersonDataKey);
  templates = templates.initial();

  /** The server works out the lunar birthday, and knows only that of the birthday that is saved. */
  get hasNlBirthday() {
    const saved = personOf(this.editRelationPersonDataKey);
    return this.isEdit && this.relationPerson.birthday === saved.birthday;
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

export const relationPersonAddReducers = reducerTable<RelationPersonAddState>()
  .on(MemberRelationPersonEditAction.changeRelationTemplate, (state, template) =>
    changePerson(state, {
      name: template.relationAppellation ?? '',
      presetRelationId: template.presetRelationId ?? 0,
      relationPersonId: template.relationPersonId ?? 0,
    }),
  )
  .on(MemberRelationPersonEditAction.changeBirthday, (state, birthday) => changePerson(state, { birthday }));
