/*
 * Sends a loaded tag group straight back and checks that a flag read as null goes out as null, not
 * as false and not left out of the request.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { MemberDisplaySettingService as service } from './member_display_setting_service';

it('gives back as unknown what the server has not said', async () => {
  const counter = demoHost();
  const tag = { id: 1, tag_category_name: '家庭情况', display_by_group: null, display_in_order: true };
  counter.answer('korvex.scrm.tagCategory.query.page/1.0.0', { items: [tag] });
  await service.updateTagDisplaySetting(await service.getTagDisplaySetting());
  expect(await counter.sent('korvex.scrm.tagCategory.update.displayConfig/1.0.0')).toEqual([
    { tag_category_display_update_req_d_t_o_list: [tag] },
  ]);
});
