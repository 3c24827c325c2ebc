/*
 * Answers with one code as `input_content`, whether the demo camera sees it or the clerk types it.
 * The page starts to look when it is first laid out and does so once, because the effect has no
 * dependencies. The caller can pass its own text for closing and a button that leads to another
 * page.
 */
import { useLayoutEffect, useState } from 'preact/compat';
import { lookForHost } from '../host/camera';
import { type NativePage, openNativePage } from '../host/native_pages';
import { NativeModal } from '../view/native_modal';
import style from '../view/native_modal.module.css';
import { nativePage } from './native_page';

/** Takes the first code that is held in front of the camera, or typed in. */
function Scanner({ page: { args, close } }: { page: NativePage }) {
  const [code, setCode] = useState('');
  const answer = (text: string) => close({ input_content: text });
  // biome-ignore lint/correctness/useExhaustiveDependencies: closing a page is always the same
  useLayoutEffect(() => lookForHost(answer), []);
  // A page opened without arguments gets the usual closing text and no extra button.
  const { navigateRouter, navigateText, cancelText } = (args ?? {}) as Record<string, string | undefined>;
  return (
    <NativeModal title="扫一扫" close={close} closeText={cancelText}>
      <p className={style.camera}>请在右侧“摄像头”对准一个码</p>
      <form
        onSubmit={(event) => {
          event.preventDefault();
          // An empty entry is ignored and the page stays open.
          if (code) answer(code);
        }}
      >
        <input
          aria-label="条码"
          placeholder="或在此输入"
          value={code}
          onChange={(event) => setCode(event.currentTarget.value)}
        />
        <button type="submit">确定</button>
      </form>
      {navigateRouter && (
        <button type="button" onClick={() => void openNativePage(navigateRouter, null)}>
          {navigateText ?? navigateRouter}
        </button>
      )}
    </NativeModal>
  );
}

export default nativePage('//scanner/scan', (page) => <Scanner page={page} />);
