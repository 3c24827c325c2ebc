/*
 * Draws the page on which a clerk views, creates, changes or deletes one relation between two
 * members. The view reads the loaded relation from the page state and dispatches actions; the
 * effects do the talking to the host and the server. Picking a type changes only the relation held
 * in the state, and nothing reaches the server until the save button is pressed.
 */
import { LoadedView } from '@/common_plugin/load';
import { showChoicePopover } from '@/common_plugin/widget/choice_popover/show_choice_popover';
import type { MemberRelationDetailModel } from '@/member_common_plugin/common/model/customer_relation';
import { MemberUtils } from '@/member_common_plugin/common/utils/member_utils';
import { ListItems, ListItemView } from '@/member_common_plugin/common/widget/list_item_view';
import { popoverLook } from '@/member_common_plugin/common/widget/popover_look';
import { RelationFrame } from '@/member_common_plugin/common/widget/relation_frame';
import { SaveButtons } from '@/member_common_plugin/common/widget/save_buttons';
import { copyWith, type Dispatch, page, type ViewProps } from '@/toolkit/page_store';
import { MemberCard } from './member_card';
import { relationDetailEffects } from './relation_detail_effect';
import {
  MemberRelationDetailOrCreateAction as Action,
  MemberRelationDetailOrCreateState,
  relation,
  relationTypes,
} from './relation_detail_state';

/**
 * A new relation starts with an empty model as its value, so form and buttons are there from the
 * start. For an existing one the buttons wait for the loaded value. Delete is offered only for an
 * existing relation.
 */
const MemberRelationEditPage = ({ state, dispatch }: ViewProps<MemberRelationDetailOrCreateState>) => (
  <RelationFrame
    title={state.isNew ? '增加客户关系' : '客户关系详情'}
    backResult={{ finishPageKey: 'closeMemberRelationDetailPage' }}
    // Nobody saves or deletes what he does not see.
    buttons={
      state.relation.value && (
        <SaveButtons
          onDelete={state.isNew ? undefined : () => dispatch(Action.deleteMemberRelation())}
          onSave={() => dispatch(Action.createOrUpdateMemberRelation())}
        />
      )
    }
  >
    <LoadedView of={state.relation} dispatch={dispatch}>
      {(value) => <Relation relation={value} dispatch={dispatch} />}
    </LoadedView>
  </RelationFrame>
);

/**
 * The prop is renamed to now because relation is already the imported load, which chooseType needs
 * for its update.
 */
function Relation({ relation: now, dispatch }: { relation: MemberRelationDetailModel; dispatch: Dispatch }) {
  const openMember = () => dispatch(Action.openMember());
  const type = MemberUtils.stringNullFilter(now.relationTypeName);
  const chooseType = async (row: Element) => {
    const relationTypeName = await showChoicePopover(row, {
      choices: relationTypes,
      textOf: String,
      // Compares with the filtered name from this render, the same text that the row shows.
      isChosen: (choice) => choice === type,
      ...popoverLook,
    });
    // Leaving the popover without a choice changes nothing. The copy replaces the type alone, so a
    // member picked before stays.
    if (relationTypeName) dispatch(relation.update((value) => copyWith(value, { relationTypeName })));
  };
  // The relationUid decides between the two forms: without one there is a row asking for a member,
  // with one the card. Both lead to the same openMember action.
  return (
    <>
      {now.relationUid ? (
        <MemberCard relation={now} onChange={openMember} />
      ) : (
        <ListItems>
          <ListItemView title="会员" content="请选择会员" isEmpty onTap={openMember} />
        </ListItems>
      )}
      <ListItems>
        <ListItemView title="关系" content={type || '请选择'} isEmpty={!type} onTap={chooseType} />
      </ListItems>
    </>
  );
}

export const MemberRelationDetailOrCreatePage = page({
  initState: ({ args }) => new MemberRelationDetailOrCreateState(args),
  view: MemberRelationEditPage,
  loads: [relation],
  effects: relationDetailEffects,
});
