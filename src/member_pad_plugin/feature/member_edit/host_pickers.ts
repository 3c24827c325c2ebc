/*
 * Has the host pick dates, areas, shopping guides and benefit cards for rows of the form. Each
 * picker sends the row's present value along, so that the host can start from it, and turns the
 * answer into the fields to change. The row itself is not written to; the caller has to apply the
 * changes.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { readJson } from '@/toolkit/host_link';
import { any, list, record } from '@/toolkit/model';
import { RetailMemberChannel } from '../../common/channel/retail_member_channel';
import type { MemberEditItemState } from './member_edit_item';
import { chosenCards } from './member_form';
import type { BenefitCard } from './model/member_edit_model';

type Changes = Partial<Pick<MemberEditItemState, 'content' | 'showContent' | 'selectedBenefitCards'>>;

/** Asks the host for a row's value, beside the row's box on the screen. Null: nothing was chosen. */
export type HostPicker = (item: MemberEditItemState, box: DOMRect) => Promise<Changes | null>;

const targetOf = ({ left, top, width, height }: DOMRect) => ({
  target_point_x: left,
  target_point_y: top,
  target_width: width,
  target_height: height,
});

const textOf = (value: unknown) => (value === null || value === undefined ? '' : String(value));

export const askForDate: HostPicker = async ({ title, content }, box) => {
  const isBirthday = title.includes('生日');
  // An empty birthday starts at 2000-01-01, while another empty date row sends no date at all. A
  // birthday can be no later than today.
  const date = content || (isBirthday ? '2000-01-01' : '');
  const answer = await RetailMemberChannel.getDateFromPicker({
    ...targetOf(box),
    min_date_str: '1900-01-01',
    max_date_str: isBirthday ? DateFormatUtils.toDate(Date.now()) : '2100-12-31',
    ...(date && { date_str: date }),
  });
  return answer && { content: textOf(answer.date_str) };
};

export const askForArea: HostPicker = async ({ content, showContent }, box) => {
  // The shown text holds the names joined by spaces, as built at the end of this picker. Only
  // exactly three parts can be told apart as province, city and county; with two, just the code is
  // sent.
  const parts = (showContent ?? '').split(' ');
  const [province, city, county] = parts;
  const answer = await RetailMemberChannel.getAddressAreaFromDialog({
    ...targetOf(box),
    ...(content && showContent && { code: content, ...(parts.length === 3 && { province, city, county }) }),
  });
  if (!answer) return null;
  const further = [answer.city, answer.county].filter(Boolean).map((name) => ` ${name}`);
  return { content: textOf(answer.code), showContent: textOf(answer.province) + further.join('') };
};

export const askForGuide: HostPicker = async ({ content, showContent, opening }, box) => {
  const target = targetOf(box);
  const { passby } = opening;
  // The point is sent 40 lower than the box's top and never below 0: a top of 100 gives 140, one
  // of -60 gives 0.
  const answer = await RetailMemberChannel.getShoppingGuider({
    ...target,
    target_point_y: Math.max(0, target.target_point_y + 40),
    ...(content && showContent && { adminId: content, name: showContent, ...(passby && { passby }) }),
  });
  return answer && { content: textOf(answer.adminId), showContent: textOf(answer.name) };
};

export const askForCards: HostPicker = async ({ selectedBenefitCards, opening }) => {
  const answer = await RetailMemberChannel.getMemberBenefitCards(selectedBenefitCards, opening.sceneString);
  if (!answer) return null;
  const added = readCards(answer.wantAddList);
  const deleted = readCards(answer.wantDeleteList).map(keyOf);
  // Deletion comes after adding, so a card named in both lists ends up removed.
  return chosenCards([...selectedBenefitCards, ...added].filter((card) => !deleted.includes(keyOf(card))));
};

/**
 * Without the alias, all cards lacking an id would share one key, and deleting one would delete
 * them all.
 */
const keyOf = ({ id, card_alias }: BenefitCard) => id ?? card_alias;

const cards = list(record(any).required).or([]);

/**
 * The host may send the list as JSON text or already parsed; a missing or empty value means no
 * cards.
 */
const readCards = (value: unknown): BenefitCard[] =>
  value ? cards.read(typeof value === 'string' ? readJson(value) : value, 'benefit cards') : [];
