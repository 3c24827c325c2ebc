/*
 * Draws the consent sentence with two links set into it. A press does not open the page here but
 * dispatches openWebUrl with its address, which leaves the way of showing it to whoever handles
 * that action.
 */
import { webPages } from '@/common_plugin/utils/web_pages';
import { usePress } from '@/qelkitplugins_ui';
import { MemberEditItemAction } from '../member_edit_item_action';
import type { CellProps } from './cell';
import style from './cells.module.css';

/** What a customer agrees to. */
export const ConsentNotice = ({ dispatch }: CellProps) => {
  const open = (url: string) => dispatch(MemberEditItemAction.openWebUrl(url));
  return (
    <p className={style.consent}>
      开通即视为用户同意
      <Link title="《隐私声明》" onPressed={() => open(webPages.privacyStatement)} />
      和
      <Link title="《用户协议》" onPressed={() => open(webPages.userAgreement)} />
    </p>
  );
};

const Link = ({ title, onPressed }: { title: string; onPressed: () => unknown }) => (
  <button type="button" className={style.link} {...usePress(onPressed)}>
    {title}
  </button>
);
