/*
 * Lets the clerk look for a member of the demo shop and answers with the one that is tapped. The
 * list is filtered again at each keystroke, and the answer carries the id as text.
 */
import { useState } from 'preact/compat';
import { members } from '../shop/member/members';
import { NativeModal } from '../view/native_modal';
import style from '../view/native_modal.module.css';
import { nativePage } from './native_page';

function Members({ close }: { close(member?: object): void }) {
  const [sought, setSought] = useState('');
  // Name and phone are searched as one text, so part of either will do. Typing only spaces still
  // shows everybody, and upper and lower case count as different.
  const found = members.rows.filter(({ name, phone }) => `${name} ${phone}`.includes(sought.trim()));
  return (
    <NativeModal title="选择会员" close={close}>
      <input
        type="search"
        aria-label="查找会员"
        placeholder="姓名或手机号"
        value={sought}
        onChange={(event) => setSought(event.currentTarget.value)}
      />
      <ul className={style.rows}>
        {found.map(({ id, name, phone, level }) => (
          <li key={id}>
            <button type="button" onClick={() => close({ buyerId: String(id), mobile: phone, name })}>
              <strong>{name}</strong> {phone} <small>{level}</small>
            </button>
          </li>
        ))}
      </ul>
      {found.length === 0 && <p>没有找到会员</p>}
    </NativeModal>
  );
}

export default nativePage('//member/association_search', ({ close }) => <Members close={close} />);
