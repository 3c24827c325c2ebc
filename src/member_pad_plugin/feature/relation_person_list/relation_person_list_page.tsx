import { loads } from '@/common_plugin/load';
import { RelationPersonModel } from '@/member_common_plugin/common/model/relation_person';
import { MemberRelationService } from '@/member_common_plugin/common/service/member_relation_service';
import { ListItemView } from '@/member_common_plugin/common/widget/list_item_view';
import { RelationFrame } from '@/member_common_plugin/common/widget/relation_frame';
import { RelationList } from '@/member_common_plugin/common/widget/relation_list';
import { type Id, idOrText } from '@/toolkit/model';
import { openPage } from '@/toolkit/page_container';
import { actionTypes, effectTable, page, pageState, payload, type ViewProps } from '@/toolkit/page_store';

class RelationPersonListState extends pageState('RelationPersonListPage', { buyId: idOrText.or(0) }) {
  persons = persons.initial(this.buyId);
}

const persons = loads('persons', async (_, buyId: Id) => {
  const reply = await MemberRelationService.getMemberRelationPersonList(buyId);
  return reply.map(RelationPersonModel.fromResponse);
});

export const MemberRelationPersonAction = actionTypes('MemberRelationPersonAction', {
  /** A person to edit, or a new one. */
  openAddAndEditRelationPerson: payload<RelationPersonModel | null>(),
});

const effects = effectTable<RelationPersonListState>().on(
  MemberRelationPersonAction.openAddAndEditRelationPerson,
  async ({ anchor, state, dispatch }, person) => {
    await openPage(anchor, '//member/add_relation_person', {
      buyId: state.buyId,
      isEditRelationPersonKey: person !== null,
      // A copy: what is changed there and not saved must not show here.
      editRelationPersonDataKey: person?.copy() ?? null,
    });
    // The old rows go at once: else who is opened again before the list is there would be saved as he was.
    void dispatch(persons.load(state.buyId));
  },
);

function MemberRelationPersonListPage({ state, dispatch }: ViewProps<RelationPersonListState>) {
  const open = (person: RelationPersonModel | null) =>
    dispatch(MemberRelationPersonAction.openAddAndEditRelationPerson(person));
  return (
    <RelationFrame title="关系人" trailingItems={[{ text: '添加', onPressed: () => open(null) }]}>
      <RelationList of={state.persons} dispatch={dispatch} emptyText="暂无关系人" pulledText="下拉刷新">
        {(person, index) => (
          <ListItemView
            // Two persons may have the same id.
            key={index}
            title={person.name ?? '请选择'}
            content={person.getBirthday()}
            // Without an id nobody can be changed.
            onTap={() => open(person.relationUserId ? person : null)}
          />
        )}
      </RelationList>
    </RelationFrame>
  );
}

export const RelationPersonListPage = page({
  initState: ({ args }) => new RelationPersonListState(args),
  view: MemberRelationPersonListPage,
  loads: [persons],
  effects,
});
