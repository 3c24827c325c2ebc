/*
 * Checks forms from attributes to request without a page or a host: JSON becomes a model, the
 * model a form, the form a problem or the parameters to send. Typing is imitated by writing to a
 * row's `content`, while its saved content stays as loaded. Most requests are compared whole, so a
 * field too many fails as well.
 */
import { expect, it } from 'vitest';
import type { MemberEditItemState } from './member_edit_item';
import { MemberEditOpening } from './member_edit_opening';
import { type MemberForm, memberForm, newMemberForm } from './member_form';
import { buildRequestParams, findProblem } from './member_request';
import {
  MemberDetailModel,
  type MemberEditConfigItemOptionModel,
  MemberEditConfigModel,
} from './model/member_edit_model';

/**
 * No scene is given, so this is a sale. The known member below is opened from the member list,
 * which brings a remark row and no consent row.
 */
const newMember = new MemberEditOpening({ isCreateMember: 1, mobile: '13800138000' });
const known = new MemberEditOpening({ buyerId: '7', scene: '2' });

/** A form for a new member that asks for these attributes. */
const formOf = (...attributes: object[]) => {
  // No phone attribute has to be listed, as the form adds that row itself.
  const scene_config = { scene_attribute_config_dtos: attributes };
  return newMemberForm(newMember, MemberEditConfigModel.fromJson({ scene_config }), 1);
};
const rowOf = (form: MemberForm, title: string) =>
  form.items.find((item) => item.title === title) as MemberEditItemState;

/**
 * Type 2 marks an attribute that is sent by its id, type 1 a part of the profile.
 */
const number = { attribute_id: 9, attribute_type: 2, name: '身高', data_type: 1 };
const name = { attribute_id: 1, attribute_type: 1, name: '姓名', data_type: 0 };
const email = { attribute_id: 8, attribute_type: 2, name: '邮箱', is_required: true };

// The phone number takes 5 to 15 digits and no sign, and a decimal point needs digits after it. In
// names a Han character counts twice: nine make 18, which just fits, and one more letter makes 19.
it.each([
  ['手机号', '1234', '请输入正确的手机号'],
  ['手机号', '+8612345', '请输入正确的手机号'],
  ['手机号', '123456789012345', null],
  ['身高', '12.', '请输入正确的身高'],
  ['身高', '-1.75', null],
  ['姓名', '一二三四五六七八九', null],
  ['姓名', '一二三四五六七八九a', '会员名称不能超过9个汉字或18个字符'],
  ['姓名', 'a'.repeat(19), '会员名称不能超过9个汉字或18个字符'],
])('%s "%s": %s', (title, content, problem) => {
  const form = formOf(number, name);
  rowOf(form, title).content = content;
  // The phone number from the opening is valid, so a problem can come only from the row just
  // changed.
  expect(findProblem(newMember, form)?.text ?? null).toBe(problem);
});

it('asks for what is required, except when the phone number will do', () => {
  const form = formOf(email);
  expect(findProblem(newMember, form)?.text).toBe('请输入邮箱（必填）');
  expect(findProblem(newMember, form, true)).toBeNull();
  // The level is looked at before any row, so it is reported ahead of the missing 邮箱.
  expect(findProblem(newMember, { ...form, startVipLevel: null })?.text).toBe('请在后台设置会员等级');
});

/** The form of a known member with these attributes. */
const memberWith = (attributes: object[], ownCards: object[] = []) => {
  const profile = MemberDetailModel.fromJson({ name: '陈静', customer_attribute_info_list: attributes });
  return memberForm(known, { profile, ownCards: ownCards as Record<string, unknown>[] }, true);
};

// The row is locked, so only plain digits are sent. That lets "1380" through, though it would be
// too short for a number typed here.
it.each([
  ['138****8000', {}],
  ['+852 5123 4567', {}],
  ['1380', { mobile: '1380' }],
  [null, {}],
])('saves a member whose number is %s, and never its mask', (mobile, sent) => {
  const profile = MemberDetailModel.fromJson({ name: '陈静', mobile });
  const form = memberForm(known, { profile, ownCards: [] }, true);
  expect(findProblem(known, form)).toBeNull();
  // No country code is expected, as that goes out only for a new member. The empty remark and
  // cards stay out too.
  expect(buildRequestParams(known, form)).toEqual({
    name: '陈静',
    ...sent,
    attribute_value_list: [],
    buyer_id: '7',
  });
});

// If the doubles had rows, they would come later and put the old 陈静 over the typed 陈晶 in the
// request.
it('saves the name that was typed where the server has name and number among the attributes, too', () => {
  const mobile = { ...name, attribute_id: 2, name: '手机号', value: '13800138000' };
  const form = memberWith([{ ...name, value: '陈静' }, mobile]);
  rowOf(form, '姓名').content = '陈晶';
  expect(form.items.map(({ title }) => title)).toEqual(['姓名', '手机号', '备注', '权益卡']);
  expect(buildRequestParams(known, form)).toMatchObject({ name: '陈晶' });
});

it('sends what has been emptied, and leaves out what was empty', () => {
  // Two attributes of the same kind differ only in id and value, so one can be emptied while the
  // other was empty from the start.
  const hobbies = (attribute_id: number, value: string | null) => ({
    attribute_id,
    attribute_type: 2,
    name: `爱好${attribute_id}`,
    data_type: 8,
    sys_values: [{ id: 3 }, { id: 5 }],
    value,
  });
  const form = memberWith([hobbies(1, '3、5'), hobbies(2, null)], [{ id: 1, card_alias: 'a' }]);
  const [three, five] = rowOf(form, '爱好1').options;
  for (const option of [three, five]) {
    const row = rowOf(form, '爱好1');
    // Each tap starts from what the last one left: "3、5" becomes "5", then "".
    row.content = row.contentAfter(option as NonNullable<typeof option>);
  }
  rowOf(form, '权益卡').content = '';
  expect(findProblem(known, form)).toBeNull();
  // 爱好1 had a value and goes out as "", 爱好2 never had one and is missing. The card row had an
  // alias, so its emptying is sent as "[]".
  expect(buildRequestParams(known, form)).toEqual({
    name: '陈静',
    card_aliases: '[]',
    attribute_value_list: [{ attribute_id: 1, attribute_type: 2, value: '' }],
    buyer_id: '7',
  });
});

it('sends the parts of the profile by name, with the codes of a new or a known member', () => {
  const gender = { attribute_id: 3, attribute_type: 1, name: '性别', data_type: 4 };
  // Drawn as a gender too, but as type 2 it goes by its id with the plain choice "1", not as MALE.
  const own = { ...gender, attribute_id: 4, attribute_type: 2, name: '宝宝性别' };
  // Neither attribute brings choices, so 男 and 女 are filled in with ids 1 and 2 and the first is
  // chosen. The country code is the row's default.
  expect(buildRequestParams(newMember, formOf(gender, own))).toEqual({
    mobile: '13800138000',
    country_code: '+86',
    gender: 'MALE',
    attribute_value_list: [{ attribute_id: 4, attribute_type: 2, value: '1' }],
    member_src_channel: '1000',
    member_src_way: '301',
    level: '1',
  });
  // For a known member the id of the choice is sent unchanged.
  expect(buildRequestParams(known, memberWith([{ ...gender, value: '2' }]))).toMatchObject({ gender: '2' });
});

it('keeps a choice that is no longer offered when another one is tapped', () => {
  const hobbies = { attribute_id: 1, attribute_type: 2, name: '爱好', data_type: 8, value: '9、5' };
  const row = rowOf(memberWith([{ ...hobbies, sys_values: [{ id: 3 }, { id: 5 }] }]), '爱好');
  const [three, five] = row.options as [MemberEditConfigItemOptionModel, MemberEditConfigItemOptionModel];
  // Offered choices come in the order of the offer and the unknown 9 goes last. `contentAfter`
  // leaves the row alone, so the next line starts from "9、5" again.
  expect(row.contentAfter(three)).toBe('3、5、9');
  expect(row.contentAfter(five)).toBe('9');
});

it('saves no gender that nobody has entered, and one that it does not know as it came', () => {
  const gender = { attribute_id: 3, attribute_type: 1, name: '性别', data_type: 4 };
  // The choice has no id; an empty row must not take it for the chosen one.
  const own = {
    attribute_id: 4,
    attribute_type: 2,
    name: '宝宝性别',
    data_type: 4,
    sys_values: [{ value: '?' }],
  };
  const withValue = (attribute: object, value: string | null) => memberWith([{ ...attribute, value }]);
  const marked = (form: MemberForm, title: string) =>
    rowOf(form, title).options.filter((option) => rowOf(form, title).isChosen(option));
  for (const form of [withValue(gender, null), withValue(own, null)]) {
    // Place 2 is the attribute under test, after name and phone.
    expect(marked(form, form.items[2]?.title ?? '')).toEqual([]);
    expect(buildRequestParams(known, form)).toEqual({
      name: '陈静',
      attribute_value_list: [],
      buyer_id: '7',
    });
  }
  // No choice has the id 9, yet the value is sent back as it came.
  expect(buildRequestParams(known, withValue(gender, '9'))).toMatchObject({ gender: '9' });

  // An id of 0 is a real choice: it is preselected as the first one and marked. No code belongs to
  // it, so a new member is sent as OTHER.
  const sys_values = [
    { id: 0, value: '保密' },
    { id: 3, value: '其他' },
  ];
  const secret = formOf({ ...gender, sys_values });
  expect(marked(secret, '性别')).toHaveLength(1);
  expect(buildRequestParams(newMember, secret)).toMatchObject({ gender: 'OTHER' });
});

it('asks for nothing that could not be saved', () => {
  // The attribute is required but has no id and is no part of the profile. A row for it would
  // demand an answer that could not be sent under an id.
  const { attribute_id: _, ...nameless } = email;
  expect(formOf(nameless).items.map(({ title }) => title)).not.toContain('邮箱');
});
