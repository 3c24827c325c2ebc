import { type MemberEditItemState, MemberEditItemType } from './member_edit_item';
import { itemKinds } from './member_edit_item_kinds';
import type { MemberEditOpening } from './member_edit_opening';
import type { MemberForm } from './member_form';

type Params = Record<string, unknown>;

const Type = MemberEditItemType;

/** What is wrong with a form; `isHint` for what is said without the sign of an error. */
interface Problem {
  text: string;
  isHint?: true;
}

/** The first thing that keeps the form from being saved, or null. */
export function findProblem(opening: MemberEditOpening, form: MemberForm, phoneOnly = false): Problem | null {
  if (opening.isCreateMember && !phoneOnly && !((form.startVipLevel ?? 0) > 0))
    return { text: '请在后台设置会员等级' };
  for (const item of form.items) {
    const problem = problemOf(item, phoneOnly);
    if (problem) return problem;
  }
  return null;
}

function problemOf(item: MemberEditItemState, phoneOnly: boolean): Problem | null {
  const { content, type, title } = item;
  if (!phoneOnly && item.itemModel?.isRequired && !content)
    return { text: item.placeholder || '请完善必填信息' };
  // What the server has may be foreign or masked, and here nobody can mend it.
  if (item.isMobileInput && item.canEdit && !/^\d{5,15}$/.test(content))
    return { text: '请输入正确的手机号' };
  if (type === Type.numberInput && content && !/^[+-]?\d+(\.\d+)?$/.test(content))
    return { text: `请输入正确的${title}` };
  if (type === Type.areaSelection && item.isBuiltIn && content && !/^\d+$/.test(content))
    return { text: `请重新选择${title}` };
  if (item.isNameInput && !isValidName(content))
    return { text: '会员名称不能超过9个汉字或18个字符', isHint: true };
  return null;
}

/** A Han character takes the room of two others. */
const isValidName = (name: string) => name.length + (name.match(/[\u4e00-\u9fa5]/g)?.length ?? 0) <= 18;

/** The form as the server takes it. */
export function buildRequestParams(opening: MemberEditOpening, form: MemberForm): Params {
  const params: Params = {};
  const attributes: Params[] = [];
  // What was empty from the start stays out; what has been emptied goes out as "", or the server would keep it.
  for (const item of form.items.filter((row) => row.content || row.savedContent)) {
    const { content, itemModel } = item;
    const { send } = itemKinds[item.type];
    // Other attributes, and kinds that no profile has, go by their ids.
    if (send && (item.isBuiltIn || !itemModel)) Object.assign(params, send(content, item));
    else
      attributes.push({
        attribute_id: itemModel?.attributeId ?? 0,
        attribute_type: itemModel?.attributeType ?? 0,
        value: content,
      });
  }
  params.attribute_value_list = attributes;
  if (!opening.isCreateMember) return { ...params, buyer_id: opening.buyerId ?? '' };
  const { startVipLevel } = form;
  return {
    ...params,
    member_src_channel: '1000',
    member_src_way: '301',
    ...(startVipLevel !== null && { level: String(startVipLevel) }),
  };
}
