/*
 * Keeps the birthdays of a member's relatives. The kinds of relatives are four fixed templates; a
 * saved person holds just the template's id, and reading merges the template's fields with the
 * saved ones. Creating and updating take the same request shape, so both go through one reader.
 */
import { type Params, records, refuse, serverApis } from '../shop';

interface RelationPerson {
  id: number;
  /** The member. */
  userId: number;
  presetRelationId: number;
  birthday: string | null;
}

/** The people whose birthdays the shop remembers. */
export const relationPersons = ['妈妈', '爸爸', '爱人', '孩子'].map((relation_appellation, index) => ({
  preset_relation_id: 601 + index,
  relation_person_id: 611 + index,
  relation_appellation,
}));

const persons = records<RelationPerson>('relation_persons', () => [
  { id: 8101, userId: 3003, presetRelationId: 604, birthday: '2018-09-01' },
]);

const BIRTHDAY = 5;
const lunarCalendar = new Intl.DateTimeFormat('en-u-ca-chinese', { month: '2-digit', day: '2-digit' });

/** "1990-04-12" for the 6th of May 1990. */
function lunar(birthday: string) {
  // Only month and day are converted; the year is that of the input. Date counts months from 0,
  // hence month - 1, and it builds local midnight, which the formatter reads in the same time
  // zone, so the day doesn't shift.
  const [year, month, day] = birthday.split('-').map(Number) as [number, number, number];
  const parts = lunarCalendar.formatToParts(new Date(year, month - 1, day));
  const part = (type: string) => parts.find((one) => one.type === type)?.value.slice(0, 2);
  return `${year}-${part('month')}-${part('day')}`;
}

/**
 * Without a birthday in the list this gives null, and an update then clears the saved date.
 */
const read = ({ relation_info }: Params) => ({
  presetRelationId: relation_info.preset_relation_id,
  birthday:
    relation_info.attribute_value_infos.find((info: Params) => info.attribute_id === BIRTHDAY)?.value ?? null,
});

export default serverApis({
  'korvex.retail.retailRelationAttributeConfigService.query.queryRelationInfoAndConfigInfo/1.0.0': () => ({
    multi_relation_person_list: relationPersons,
    birthday_relation_shop_config_d_t_o: { relation_net_plugin_button: true },
  }),

  'korvex.scrm.relationPersonService.query.getRelationPersonInfo/1.0.0': ({ user_id }) =>
    persons.rows
      .filter((person) => person.userId === user_id)
      .map(({ id, presetRelationId, birthday }) => ({
        ...relationPersons.find((template) => template.preset_relation_id === presetRelationId),
        relation_user_id: id,
        lunar_birthday: birthday && lunar(birthday),
        attribute_value_infos: [{ attribute_id: BIRTHDAY, attribute_type: 1, value: birthday }],
      })),

  'korvex.scrm.relationPersonService.create.createRelationPersonInfo/1.0.0': (params) => {
    const person = read(params);
    // Checked before adding, because the reading side takes the relation's name from the template
    // with this id.
    if (!relationPersons.some(({ preset_relation_id }) => preset_relation_id === person.presetRelationId)) {
      refuse(400, '请选择关系人');
    }
    persons.add({ userId: params.user_id, ...person });
    return true;
  },

  'korvex.scrm.relationPersonService.update.updateRelationPersonInfo/1.0.0': (params) => {
    // Neither id nor userId is in what read returns, so the person stays with the same member.
    Object.assign(persons.get(params.relation_user_id), read(params));
    return true;
  },

  'korvex.scrm.relationPersonService.delete.deleteRelationPersonInfo/1.0.0': ({ relation_user_id }) => {
    persons.remove(persons.get(relation_user_id).id);
    return true;
  },
});
