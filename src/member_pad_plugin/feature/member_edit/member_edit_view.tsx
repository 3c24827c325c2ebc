/*
 * Lays out the page for its two settings. Beside the host's member list the form gets a heading
 * and no foot; as a step of a sale it gets save buttons at the bottom once there are rows. The
 * rows are gathered into white boxes by their places in the list, and `rows.draw` draws each from
 * its place.
 */
import { LoadedView } from '@/common_plugin/load';
import { KQButton, KQCupertinoPageScaffold, KQEmptyView } from '@/qelkitplugins_ui';
import type { Dispatch, ViewProps } from '@/toolkit/page_store';
import { FormButtons } from './form_buttons';
import { MemberEditBar } from './member_edit_bar';
import { type MemberEditItemState, MemberEditItemType } from './member_edit_item';
import { form, MemberEditAction, type MemberEditState } from './member_edit_state';
import style from './member_edit_view.module.css';

export function MemberEditView({ state, dispatch, rows }: ViewProps<MemberEditState>) {
  const { isInList } = state.opening;
  // An error takes over the page only while there is no form; one that has been loaded stays with
  // `LoadedView`.
  const isFailed = state.form.error && !state.form.value;
  return (
    <KQCupertinoPageScaffold
      navigationBar={<MemberEditBar opening={state.opening} dispatch={dispatch} />}
      backgroundColor="#f7f7f7"
      resizeToAvoidBottomInset
      foot={!isInList && state.items.length > 0 && <SaveButtons state={state} dispatch={dispatch} />}
    >
      {isFailed ? (
        <Failed dispatch={dispatch} />
      ) : (
        <LoadedView of={state.form} dispatch={dispatch}>
          {({ items }) =>
            items.length > 0 && (
              <div className={style.page} data-in-list={isInList || undefined}>
                {isInList && <h2 className={style.strip}>会员信息</h2>}
                <div className={style.form}>
                  {groupsOf(items).map((group) => (
                    <section key={group[0]} className={style.group}>
                      {group.map(rows.draw)}
                    </section>
                  ))}
                </div>
              </div>
            )
          }
        </LoadedView>
      )}
    </KQCupertinoPageScaffold>
  );
}

/**
 * These kinds get a box of their own, so a new box starts both at such a row and right after it.
 */
const { shoppingGuide, benefitCard, privacyPolicyProtocol } = MemberEditItemType;
const isAlone = ({ type }: MemberEditItemState) =>
  [shoppingGuide, benefitCard, privacyPolicyProtocol].includes(type);

/** The places of the rows that stand in one white box. */
function groupsOf(items: readonly MemberEditItemState[]): number[][] {
  // With name, phone, remark, benefit card and consent at 0 to 4, the result is [[0, 1, 2], [3],
  // [4]]. If the card is hidden, its place is skipped and [[0, 1, 2], [4]] remains.
  const groups: number[][] = [];
  items.forEach((item, index) => {
    if (item.isHidden) return;
    // The neighbour in the full list, hidden or not, as places are counted there.
    const before = items[index - 1];
    if (!before || isAlone(item) || isAlone(before)) groups.push([]);
    groups[groups.length - 1]?.push(index);
  });
  return groups;
}

const Failed = ({ dispatch }: { dispatch: Dispatch }) => (
  <div className={style.failed} role="alert">
    <KQEmptyView
      assetType="network"
      title="网络错误，请刷新"
      footer={<KQButton title="刷新" size="large2x" type="ghost" onPressed={() => dispatch(form.reload())} />}
    />
  </div>
);

function SaveButtons({ state, dispatch }: Pick<ViewProps<MemberEditState>, 'state' | 'dispatch'>) {
  // The same button creates or updates, depending on how the page was opened. Saving the phone
  // number alone is offered beside it when the loaded form allows that.
  const isNew = state.opening.isCreateMember;
  return (
    <FormButtons>
      {state.form.value?.showSavePhoneOnly && (
        <KQButton
          title="仅保存手机号"
          size="large2x"
          type="ghost"
          expanded
          onPressed={() => dispatch(MemberEditAction.savePhoneOnly())}
        />
      )}
      <KQButton
        title={isNew ? '立即办理' : '保存'}
        size="primaryLarge"
        type="primary"
        expanded
        onPressed={() => dispatch(isNew ? MemberEditAction.createMember() : MemberEditAction.updateMember())}
      />
    </FormButtons>
  );
}
