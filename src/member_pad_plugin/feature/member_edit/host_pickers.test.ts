/*
 * Checks that askForCards matches deleted cards by alias when they have no id, and that it takes
 * the deleted list both as JSON text and as an array.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { askForCards } from './host_pickers';
import { MemberEditItemState, MemberEditItemType } from './member_edit_item';
import { MemberEditOpening } from './member_edit_opening';
import { chosenCards } from './member_form';

it('takes away only the card that the clerk took away, also where cards have no id', async () => {
  const counter = demoHost();
  const row = new MemberEditItemState(new MemberEditOpening({}), MemberEditItemType.benefitCard);
  Object.assign(row, chosenCards([{ id: 1, card_alias: 'a' }, { card_alias: 'b' }, { card_alias: 'c' }]));
  counter.answer('retail_member_pad_channel/get_member_benefit_cards', {
    wantDeleteList: '[{"card_alias":"b"}]',
  });
  expect(await askForCards(row, {} as DOMRect)).toMatchObject({ content: '["a","c"]', showContent: '2 张' });
  // The first call returned its changes without writing them to the row, so all three cards are
  // still selected here. Deleting them all must give empty content and no count.
  counter.answer('retail_member_pad_channel/get_member_benefit_cards', {
    wantDeleteList: row.selectedBenefitCards,
  });
  expect(await askForCards(row, {} as DOMRect)).toMatchObject({ content: '', showContent: null });
});
