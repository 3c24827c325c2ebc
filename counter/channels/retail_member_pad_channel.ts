/*
 * Lets the user pick a guide, a benefit card, an area or a date for the member form. The lists go
 * through `choose`, which numbers the rows as options and turns the picked number back into a row.
 * A picker that is left without a choice answers null. The form of the other answers differs by
 * method: JSON text for the guide, objects for the rest.
 */
import { closePage } from '../host/pages';
import { twin } from '../host/twin';
import { regions } from '../shop/member/attributes';
import { benefitCards } from '../shop/member/benefit_cards';
import { relationPersons } from '../shop/member/relation_persons';
import { staff } from '../shop/staff/staff';
import { chooseOption, showDialog } from '../view/native_dialogs';

/** The scenes in which the app closes the form itself. */
const CLOSES_ITSELF = ['1', '2', '3'];

/**
 * An option's id is its index in `rows`, so `chosen` is an index as well, and -1 marks none.
 */
async function choose<Row extends { name: string }>(title: string, rows: readonly Row[], chosen: number) {
  const options = rows.map(({ name }, id) => ({ id, name }));
  const option = (await chooseOption(title, options, chosen)) as { id: number } | null;
  // The test is on the option, not on its id, since the first row has the id 0.
  return option && (rows[option.id] as Row);
}

export default twin('retail_member_pad_channel', {
  async get_shopping_guide({ adminId }) {
    const at = staff.rows.findIndex(({ id }) => String(id) === adminId);
    const guide = await choose('选择导购', staff.rows, at);
    return guide && JSON.stringify({ adminId: String(guide.id), name: guide.name });
  },

  /** A card that the member has is taken away, any other is added. */
  async get_member_benefit_cards({ selectedBenefitCards }) {
    // A missing or empty list counts as no cards.
    const own: number[] = JSON.parse(selectedBenefitCards || '[]').map((card: { id: number }) => card.id);
    const rows = benefitCards.map((card) => ({
      card,
      name: `${own.includes(card.id) ? '移除' : '添加'} ${card.name}`,
    }));
    const chosen = await choose('权益卡', rows, -1);
    if (!chosen) return null;
    const list = JSON.stringify([chosen.card]);
    // The key tells the app what to do with the card. If the member has cards 3 and 5, picking 5
    // gives `wantDeleteList` and picking 7 gives `wantAddList`, each a list of one as JSON text.
    return own.includes(chosen.card.id) ? { wantDeleteList: list } : { wantAddList: list };
  },

  async get_address_area({ code }) {
    const rows = regions.map((region) => ({ region, name: `${region.city} ${region.county}` }));
    const at = regions.findIndex((region) => String(region.code) === code);
    const chosen = await choose('选择地区', rows, at);
    return chosen && { ...chosen.region, code: String(chosen.region.code) };
  },

  async get_date_from_picker({ date_str }) {
    const request = {
      title: '选择日期',
      inputText: date_str ?? '',
      allButtons: ['取消', '确定'],
      mainButton: '确定',
    };
    const answer = (await showDialog(request, true)) as {
      clickedButtonTitle: string;
      inputText: string;
    } | null;
    // Only the confirming button yields a date, and its text goes back as typed.
    return answer?.clickedButtonTitle === '确定' ? { date_str: answer.inputText } : null;
  },

  notify_member_info_updated: () => null,

  async notify_member_info_created(member) {
    // In other scenes the form is closed here, and the new member goes along to `closePage`.
    if (!CLOSES_ITSELF.includes(member.scene)) await closePage(member);
  },

  get_relation_template_list: () =>
    JSON.stringify(
      relationPersons.map(({ relation_person_id, relation_appellation }) => ({
        relationPersonId: relation_person_id,
        relationAppellation: relation_appellation,
      })),
    ),
});
