/*
 * Lists a member's relations and opens the relation page for one of them or for a new one. Both
 * the rows and the add button dispatch the same open action, with an id or with null. Its effect
 * waits for the opened page and then loads the list again, so the rows follow what was saved or
 * deleted there.
 */
import { loads } from '@/common_plugin/load';
import { RelationService } from '@/member_common_plugin/common/service/relation_service';
import { MemberUtils } from '@/member_common_plugin/common/utils/member_utils';
import { ListItemView } from '@/member_common_plugin/common/widget/list_item_view';
import { RelationFrame } from '@/member_common_plugin/common/widget/relation_frame';
import { RelationList } from '@/member_common_plugin/common/widget/relation_list';
import { KQButton } from '@/qelkitplugins_ui';
import { type Id, idOrText } from '@/toolkit/model';
import { openPage } from '@/toolkit/page_container';
import {
  actionTypes,
  type EffectContext,
  effectTable,
  page,
  pageState,
  payload,
  type ViewProps,
} from '@/toolkit/page_store';

class MemberRelationListState extends pageState('MemberRelationListPage', { buyerId: idOrText.or(0) }) {
  /**
   * Without a buyer there is nobody to ask about, so the load stays idle. The relations on the
   * right is the load declared below, not this field; it exists by the time a state is
   * constructed.
   */
  relations = this.buyerId ? relations.initial() : relations.idle();
}

type Context = EffectContext<MemberRelationListState>;

const relations = loads('relations', ({ state }: Context) =>
  RelationService.queryMemberRelatonList(state.buyerId),
);

export const MemberRelationListAction = actionTypes('MemberRelationListAction', {
  /** The relation of this id, or a new one. */
  open: payload<Id | null>(),
});

const effects = effectTable<MemberRelationListState>().on(
  MemberRelationListAction.open,
  async ({ anchor, state, dispatch }, relationId) => {
    // The wait matters: a reload started earlier could miss a change made on the opened page. What
    // that page returns is ignored, so the list is read again even if nothing was changed. A
    // relationId of null opens the page for a new relation.
    await openPage(anchor, '//member/member_relation_detail', { buyerId: state.buyerId, relationId });
    // The old rows go at once: one that has been deleted would open again.
    void dispatch(relations.load());
  },
);

/**
 * The add button sits in the frame and does not depend on the load, so it is there while the list
 * is loading too.
 */
const MemberRelationListView = ({ state, dispatch }: ViewProps<MemberRelationListState>) => (
  <RelationFrame
    title="客户关系"
    backResult={{ finishPageKey: 'closeMemberRelationListPage' }}
    buttons={
      <KQButton
        title="添加"
        size="large2x"
        type="fill"
        width={300}
        onPressed={() => dispatch(MemberRelationListAction.open(null))}
      />
    }
  >
    <RelationList of={state.relations} dispatch={dispatch} emptyText="无客户关系">
      {({ id, relationTypeName, relationName }) => (
        <ListItemView
          key={String(id)}
          title={MemberUtils.stringNullReplace(relationTypeName)}
          content={MemberUtils.stringNullReplace(relationName)}
          inColumns
          onTap={() => dispatch(MemberRelationListAction.open(id))}
        />
      )}
    </RelationList>
  </RelationFrame>
);

export const MemberRelationListPage = page({
  initState: ({ args }) => new MemberRelationListState(args),
  view: MemberRelationListView,
  loads: [relations],
  effects,
});
