/*
 * Draws the form for adding or editing a related person, with a row for the relation and one for
 * the birthday. Taps dispatch actions; effects open the pickers and send the requests, and
 * reducers put the choices into the state, from which the rows are drawn again.
 */
import { ListItems, ListItemView } from '@/member_common_plugin/common/widget/list_item_view';
import { RelationFrame } from '@/member_common_plugin/common/widget/relation_frame';
import { SaveButtons } from '@/member_common_plugin/common/widget/save_buttons';
import { page, type ViewProps } from '@/toolkit/page_store';
import { relationPersonAddEffects } from './relation_person_add_effect';
import {
  MemberRelationPersonEditAction as Action,
  RelationPersonAddState,
  relationPersonAddReducers,
  templates,
} from './relation_person_add_state';

/**
 * The isEdit flag decides the title, the save action and whether delete is offered. Back and
 * cancel both return false, so that only a finished request reports a change.
 */
function MemberRelationEditPage({ state, dispatch }: ViewProps<RelationPersonAddState>) {
  const { isEdit, relationPerson } = state;
  const { name, birthday } = relationPerson;
  return (
    <RelationFrame
      title={isEdit ? '编辑关系人' : '添加关系人'}
      backResult={false}
      buttons={
        <SaveButtons
          onDelete={isEdit ? () => dispatch(Action.deleteRelationPerson()) : undefined}
          onSave={() => dispatch(isEdit ? Action.editRelationPerson() : Action.addRelationPerson())}
          cancelResult={false}
        />
      }
    >
      <ListItems>
        <ListItemView
          title="关系人"
          content={name || '请选择'}
          isEmpty={!name}
          onTap={(row) => dispatch(Action.chooseTemplate(row))}
        />
        <ListItemView
          title="生日"
          content={relationPerson.getBirthday({ isShowBirthday: false })}
          isEmpty={!birthday}
          onTap={() => dispatch(Action.chooseBirthday())}
        />
        {state.hasNlBirthday && <ListItemView title="农历生日" content={relationPerson.getNlBirthday} />}
      </ListItems>
    </RelationFrame>
  );
}

/**
 * Reducers and effects share one set of actions: the choose actions run effects, which dispatch
 * the change actions that the reducers handle.
 */
export const RelationPersonAddPage = page({
  initState: ({ args }) => new RelationPersonAddState(args),
  view: MemberRelationEditPage,
  loads: [templates],
  reducers: relationPersonAddReducers,
  effects: relationPersonAddEffects,
});
