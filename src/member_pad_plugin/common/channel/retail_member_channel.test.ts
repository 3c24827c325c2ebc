/*
 * Checks that the four pickers of RetailMemberChannel agree: an empty answer is heard as null, and
 * a map with a choice comes back as it is.
 */
import { expect, it } from 'vitest';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { RetailMemberChannel } from './retail_member_channel';

it.each([
  ['leaves a picker', {}, null],
  ['chooses', { date_str: '1990-05-06' }, { date_str: '1990-05-06' }],
])('hears from every picker what the clerk does who %s', async (_, answer, chosen) => {
  // The guide picker's answer is JSON text because readChosen takes strings only; the others
  // answer with maps.
  fakeHost({
    get_shopping_guide: JSON.stringify(answer),
    get_member_benefit_cards: answer,
    get_address_area: answer,
    get_date_from_picker: answer,
  });
  const heard = await Promise.all([
    RetailMemberChannel.getShoppingGuider({}),
    RetailMemberChannel.getMemberBenefitCards([], null),
    RetailMemberChannel.getAddressAreaFromDialog({}),
    RetailMemberChannel.getDateFromPicker({}),
  ]);
  expect(heard).toEqual([chosen, chosen, chosen, chosen]);
});
