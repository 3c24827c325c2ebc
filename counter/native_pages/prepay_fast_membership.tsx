/*
 * Registers a member in the demo shop from a phone number and a name. The page that opens it may
 * pass the number as `mobile`, which the clerk can still change. It closes without an answer, so
 * the opener has to look the member up itself.
 */
import { useState } from 'preact/compat';
import type { NativePage } from '../host/native_pages';
import { newMember } from '../shop/member/members';
import { NativeModal } from '../view/native_modal';
import { nativePage } from './native_page';

/** Makes a member of somebody whose number is known. */
function Form({ page: { args, close } }: { page: NativePage }) {
  const [name, setName] = useState('');
  const [phone, setPhone] = useState(String(args?.mobile ?? ''));
  return (
    <NativeModal title="注册会员" close={close}>
      <form
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load the page anew.
          event.preventDefault();
          // The number is required by its input, while the name may stay empty.
          newMember({ name, phone });
          close();
        }}
      >
        <input
          aria-label="手机号"
          placeholder="手机号"
          value={phone}
          onChange={(event) => setPhone(event.currentTarget.value)}
          required
        />
        <input
          aria-label="姓名"
          placeholder="姓名"
          value={name}
          onChange={(event) => setName(event.currentTarget.value)}
        />
        <button type="submit">确定</button>
      </form>
    </NativeModal>
  );
}

export default nativePage('//member/prepay_fast_membership', (page) => <Form page={page} />);
