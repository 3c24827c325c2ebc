/*
 * Lets the clerk write a remark in a page of its own. The text lives in local state, starting from
 * the row's content, and reaches the row only through the answer given on confirming; cancelling
 * closes with none.
 */
import { useRef, useState } from 'preact/compat';
import { KQButton, KQCupertinoPageScaffold, KQInputView, KQNavigationBar, KQToast } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { FormButtons } from './form_buttons';
import type { MemberEditItemState } from './member_edit_item';
import { MemberEditScene } from './member_edit_opening';
import style from './member_remark_page.module.css';

/** In UTF-16 units, as the server counts them. */
const LONGEST = 200;

/** Writes the remark on a member; closes with `{ remark }` once it is confirmed. */
export function MemberRemarkWidget({ item }: { item: MemberEditItemState }) {
  // Toasts and closing both take this element, so it has to wrap the whole page.
  const page = useRef<HTMLDivElement>(null);
  const [remark, setRemark] = useState(item.content);
  const { sceneString, isCreateMember } = item.opening;
  // Compared with the scene as the host sent it: where none was given this is null, although
  // `scene` falls back to `pos`, and the buttons go into the bar.
  const isShowBottomContainer = sceneString === MemberEditScene.pos && !isCreateMember;
  const cancel = () => closePage(page.current);
  const confirm = () => {
    // An empty text is refused, so a remark can be replaced here but not removed.
    if (!remark) return KQToast.show(page.current, '备注不能为空');
    if (remark.length > LONGEST) return KQToast.show(page.current, '备注不能超过200个字');
    closePage(page.current, { remark });
  };
  // Cancel and confirm stand either in the bar or in the foot, never in both.
  const items = isShowBottomContainer
    ? { leadingItems: [] }
    : {
        leadingItems: [{ text: '取消', onPressed: cancel }],
        trailingItems: [{ text: '确定', onPressed: confirm }],
      };
  return (
    <div ref={page} className={style.page}>
      <KQCupertinoPageScaffold
        navigationBar={<KQNavigationBar title="备注信息" backgroundColor="#f7f7f7" {...items} />}
        backgroundColor="#f7f7f7"
        resizeToAvoidBottomInset
        foot={
          isShowBottomContainer && (
            <FormButtons>
              <KQButton title="取消" size="large2x" type="ghost" expanded onPressed={cancel} />
              <KQButton title="确定" size="primaryLarge" type="primary" expanded onPressed={confirm} />
            </FormButtons>
          )
        }
      >
        <div className={style.input}>
          <KQInputView value={remark} onChanged={setRemark} />
        </div>
      </KQCupertinoPageScaffold>
    </div>
  );
}
