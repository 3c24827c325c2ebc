/*
 * Shows the calling code of a phone row and lets the clerk change it in a popover. A press fetches
 * the codes if none are held yet, waits for a choice and dispatches it; the new code then comes
 * back through item.extendContent. A row that cannot be edited gets no press handler.
 */
import { useState } from 'preact/compat';
import { showPopover } from '@/common_plugin/widget/ui_kits/popover/show_popover';
import { KQIcon, KQIcons, KQLoading, usePress } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import { MemberEditItemAction } from '../member_edit_item_action';
import type { CountryCode } from '../model/member_edit_model';
import { MemberEditService } from '../service/member_edit_service';
import type { CellProps } from './cell';
import style from './cells.module.css';
import { MobileCountryCodePopoverBody } from './mobile_country_code_popover_body';

const look = {
  direction: 'top',
  constraints: { minWidth: 200, maxWidth: 220, maxHeight: 360 },
  shadow: '0 0 10px rgba(0, 0, 0, 0.08)',
  barrierColor: 'transparent',
  arrowWidth: 12,
  arrowHeight: 6,
  radius: 4,
} as const;

/** The calling code in front of a phone number. The codes are asked for once. */
export function CountryCodeButton({ item, dispatch }: CellProps) {
  // Null until a load succeeds, so a press after a failure asks again. An empty list is kept as
  // loaded and opens no popover.
  const [codes, setCodes] = useState<CountryCode[] | null>(null);
  const load = async (anchor: Anchor) => {
    const loaded = await KQLoading.reading(anchor, MemberEditService.fetchCountryCodeListApi).catch(
      () => null,
    );
    // The new state is only visible in the next render, so the list is also returned for the press
    // under way.
    setCodes(loaded);
    return loaded;
  };
  const choose = async (anchor: Anchor) => {
    const known = codes ?? (await load(anchor));
    if (!known?.length) return;
    // Closing with undefined means no choice, and the row then keeps its code.
    const code = await showPopover<string>(
      anchor,
      (popover) => (
        <MobileCountryCodePopoverBody codes={known} onChoose={(code) => popover.close(code ?? undefined)} />
      ),
      look,
    );
    if (code) dispatch(MemberEditItemAction.updateExtendContent(code));
  };
  return (
    <button
      type="button"
      className={style.code}
      aria-label={`区号 ${item.extendContent}`}
      {...usePress(item.canEdit && (({ currentTarget }) => choose(currentTarget)))}
    >
      {item.extendContent}
      <KQIcon icon={KQIcons.down} size={12} />
    </button>
  );
}
