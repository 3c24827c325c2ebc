/*
 * Holds the shapes in which related persons travel between the server and the pages. The model
 * classes read the server's answers; RelationPersonModel.fromResponse flattens a listed person,
 * whose birthday sits among attribute entries, into the form the pages use, and its other members
 * give the month and day to show. The interfaces at the end describe what is sent to add, edit or
 * delete a person.
 */
import { type Id, id, int, listOf, model, shownListOf, snakeKeys, text } from '@/toolkit/model';
import { MemberUtils } from '../utils/member_utils';

/** The attribute of a related person that holds the birthday. */
export const BIRTHDAY = { attribute_id: 5, attribute_type: 1 } as const;

/** A relation that the shop offers, such as 妈妈. */
export class MultiRelationPerson extends model(
  'MultiRelationPerson',
  snakeKeys({ presetRelationId: id, relationAppellation: text, relationPersonId: id }),
) {}

export class RelationTemplateResponseModel extends model(
  'RelationTemplateResponseModel',
  snakeKeys({ multiRelationPersonList: shownListOf(() => MultiRelationPerson) }),
) {}

export class AttributeValueInfo extends model(
  'AttributeValueInfo',
  snakeKeys({ attributeId: int.required, value: text }),
) {}

/** A related person as the server lists them. */
export class RelationListResponseModel extends model(
  'RelationListResponseModel',
  snakeKeys({
    lunarBirthday: text,
    relationAppellation: text,
    relationPersonId: id,
    attributeValueInfos: listOf(() => AttributeValueInfo).or([]),
    relationUserId: id,
    presetRelationId: id,
  }),
) {}

/** A related person as the pages hold them. */
export class RelationPersonModel extends model(
  'RelationPersonModel',
  snakeKeys({
    /** What the relation is called. */
    name: text,
    birthday: text,
    nlBirthday: text,
    relationUserId: id,
    relationPersonId: id,
    presetRelationId: id,
  }),
) {
  static fromResponse(person: RelationListResponseModel) {
    const { relationUserId, relationPersonId, presetRelationId } = person;
    // Only the id is compared, so the first entry with attribute_id 5 gives the birthday; without
    // one it becomes null.
    const isBirthday = ({ attributeId }: AttributeValueInfo) => attributeId === BIRTHDAY.attribute_id;
    return new RelationPersonModel({
      name: person.relationAppellation,
      birthday: person.attributeValueInfos.find(isBirthday)?.value ?? null,
      nlBirthday: person.lunarBirthday,
      relationUserId,
      relationPersonId,
      presetRelationId,
    });
  }

  getBirthday({ isShowBirthday = true } = {}) {
    if (!this.birthday) return '请选择';
    // '1990-05-06' gives '05-06', shown as '生日 05-06', or bare when isShowBirthday is false.
    const day = MemberUtils.dataFormatToDate(this.birthday, 'MM-dd');
    return isShowBirthday ? `生日 ${day}` : day;
  }

  /**
   * Gives an empty text without a lunar birthday. A plain date is cut rather than parsed, so
   * '1990-02-30' gives '02-30'.
   */
  get getNlBirthday() {
    return MemberUtils.dataFormatToDate(this.nlBirthday, 'MM-dd');
  }
}

export interface RelationAddModel {
  user_id: Id;
  /**
   * MemberRelationService sends this when editing and leaves it out when adding.
   */
  relation_user_id: Id;
  relation_info: {
    relation_person_id: Id;
    preset_relation_id: Id;
    attribute_value_infos: { attribute_id: number; attribute_type: number; value?: string }[];
  };
}

export interface RelationDeleteModel {
  user_id: Id;
  relation_user_id: Id | null;
  preset_relation_id: Id | null;
}
