/*
 * Carries out what the clerk does on the page for a related person: choosing the kind of relation
 * and the birthday, adding, editing and deleting. The choices end in dispatched changes to the
 * page state, and the requests are later built from that state. All three requests go through
 * operate, which shows the outcome and closes the page on success.
 */
import { createOnce, mayBeDone, mayBeSaved, UnansweredError } from '@/common_plugin/service/unanswered';
import { showChoicePopover } from '@/common_plugin/widget/choice_popover/show_choice_popover';
import { BIRTHDAY, type RelationAddModel } from '@/member_common_plugin/common/model/relation_person';
import { MemberRelationService } from '@/member_common_plugin/common/service/member_relation_service';
import { popoverLook } from '@/member_common_plugin/common/widget/popover_look';
import { ServiceError } from '@/qel_net_plugin';
import { KQDialog, KQLoading, KQToast, orCancel } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import { DateSelectDialog } from './date_select_dialog';
import {
  MemberRelationPersonEditAction as Action,
  type RelationPersonAddState,
  templates,
} from './relation_person_add_state';

type Context = EffectContext<RelationPersonAddState>;

/** Saves or deletes, and closes the page; what goes wrong is said, and leaves it open. */
async function operate({ anchor }: Context, name: string, request: () => Promise<boolean>) {
  // Null stands for success, anything else is the text to show. With the name "添加", a reply of
  // false gives "添加失败", and an error adds its message. An UnansweredError speaks for itself,
  // without the word for failure, since a missing answer does not tell whether the server did the
  // work.
  const failure = await KQLoading.during(anchor, request, '加载中...').then(
    (isDone) => (isDone ? null : `${name}失败`),
    (error) =>
      error instanceof UnansweredError ? error.message : `${name}失败：${ServiceError.error(error).message}`,
  );
  if (failure !== null) return KQToast.show(anchor, failure);
  KQToast.show(anchor, `${name}成功`);
  // The result true tells the page below that something changed; going back or cancelling gives
  // false.
  closePage(anchor, true);
}

/**
 * Adding and editing share this shape. A missing id is sent as 0. The birthday entry is always
 * there, but gets a value only if one is set, such as "1990-05-06".
 */
function requestOf({ buyId, relationPerson }: RelationPersonAddState): RelationAddModel {
  const { birthday } = relationPerson;
  return {
    user_id: buyId,
    relation_user_id: relationPerson.relationUserId ?? 0,
    relation_info: {
      relation_person_id: relationPerson.relationPersonId ?? 0,
      preset_relation_id: relationPerson.presetRelationId ?? 0,
      attribute_value_infos: [{ ...BIRTHDAY, ...(birthday && { value: birthday }) }],
    },
  };
}

export const relationPersonAddEffects = effectTable<RelationPersonAddState>()
  .on(Action.chooseTemplate, async (context, row) => {
    // They may have failed to come before, or been made since.
    const { anchor, dispatch } = context;
    // True for null as well as for an empty list, so each tap tries again until there is something
    // to choose from.
    if (!context.state.templates.value?.length) {
      await KQLoading.reading(anchor, async () => dispatch(templates.load(null)), '加载中...');
    }
    // Read from the context again, because the load above may have replaced the state.
    const { value } = context.state.templates;
    // Still null means that the load failed, and the load has already told the clerk so.
    if (!value) return;
    if (value.length === 0) return KQToast.show(anchor, '没有包含生日资料项的模板，请到管理后台添加');
    const { name, presetRelationId } = context.state.relationPerson;
    const template = await showChoicePopover(row, {
      choices: value,
      textOf: ({ relationAppellation }) => relationAppellation ?? '',
      // Ids are compared where the person has one. With 0 or none, the name decides which choice
      // is marked.
      isChosen: (choice) =>
        presetRelationId ? choice.presetRelationId === presetRelationId : choice.relationAppellation === name,
      ...popoverLook,
    });
    if (template) dispatch(Action.changeRelationTemplate(template));
  })
  .on(Action.chooseBirthday, async ({ anchor, dispatch }) => {
    const birthday = await DateSelectDialog.showDateDialog(anchor);
    if (birthday) dispatch(Action.changeBirthday(birthday));
  })
  .on(Action.addRelationPerson, (context) => {
    // A new person needs both a relation and a birthday; the first one missing is named, and
    // nothing is sent.
    const { name, birthday } = context.state.relationPerson;
    if (!name) return KQToast.show(context.anchor, '请选择关系人');
    if (!birthday) return KQToast.show(context.anchor, '请选择生日');
    return operate(context, '添加', () =>
      createOnce(() => MemberRelationService.addRelationPerson(requestOf(context.state))),
    );
  })
  .on(Action.editRelationPerson, (context) =>
    operate(context, '编辑', () =>
      mayBeSaved(MemberRelationService.editRelationPerson(requestOf(context.state))),
    ),
  )
  .on(Action.deleteRelationPerson, (context) => {
    // The request is put together before the question is asked, and goes out only when remove is
    // called from the dialog.
    const { buyId, relationPerson } = context.state;
    const request = {
      user_id: buyId,
      relation_user_id: relationPerson.relationUserId,
      preset_relation_id: relationPerson.presetRelationId,
    };
    const remove = () =>
      operate(context, '删除', () =>
        mayBeDone(MemberRelationService.deleteRelationPerson(request), '是否已删除，以列表为准'),
      );
    return KQDialog.showNormalDialog('', '确认删除关系人吗？', orCancel('确定 ', remove));
  });
