/*
 * Checks two member services and the date formatting of MemberUtils. The services are looked up
 * through Velmor, so both modules are set up once before the tests. A test that needs the host
 * puts a fake one with its own replies in place before it calls.
 */
import { beforeAll, expect, it } from 'vitest';
import { MemberCommonService, Velmor } from '@/mediator_common_plugin';
import { MemberPadService } from '@/mediator_pad_plugin';
import { MemberUtils } from '@/member_common_plugin/common/utils/member_utils';
import { MemberCommonModule } from '@/member_common_plugin/module/member_common_module';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { MemberPadModule } from './member_pad_module';

beforeAll(() => {
  MemberCommonModule.setup();
  MemberPadModule.setup();
});

// Of a long text the first three characters stay, five stars follow, then what comes after the
// eighth: "12345678" has nothing left there. Seven characters are not masked.
it.each([
  ['13800138000', '138*****000'],
  ['12345678', '123*****'],
  ['1234567', '1234567'],
  [null, null],
])('masks %s for clerks who may not see it', async (text, masked) => {
  const service = Velmor.getService(MemberCommonService);
  fakeHost({ hasPermission: false });
  expect(await service.maskingMemberInfo(text)).toBe(masked);
  const host = fakeHost({ hasPermission: true });
  expect(await service.maskingMemberInfo(text)).toBe(text);
  expect(host.calls[0]?.[2]).toEqual({ menuItemKey: 'PERM_MEMBER_VIEW_SENSITIVE_INFO' });
});

it('hands on the relations that the host offers', async () => {
  const relationsOf = (reply: unknown) => {
    fakeHost({ get_relation_template_list: reply });
    return Velmor.getService(MemberPadService).getRelationTemplateList();
  };
  expect(await relationsOf('[{"id":1,"name":"同行人"}]')).toEqual([{ id: 1, name: '同行人' }]);
  expect(await relationsOf('[]')).toEqual([]);
  expect(await relationsOf('null')).toBeNull();
  // The text "null" is an answer, but no reply at all, broken JSON or JSON of another shape is an
  // error.
  for (const reply of [null, '同行人', '{}', '[1]', '3']) await expect(relationsOf(reply)).rejects.toThrow();
});

// A day that no calendar has isn't rolled over into March, and text that is no date comes back as
// it was.
it.each([
  ['1990-05-06', undefined, '1990-05-06'],
  ['1990-05-06', 'MM-dd', '05-06'],
  ['2024-02-30', 'MM-dd', '02-30'],
  ['2024-05-06T23:30:00', 'MM-dd', '05-06'],
  ['', undefined, ''],
  ['初八', undefined, '初八'],
])('shows the date %s as %s: %s', (text, format, shown) => {
  expect(MemberUtils.dataFormatToDate(text, format)).toBe(shown);
});
