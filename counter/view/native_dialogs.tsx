/*
 * Draws the host's modal dialogs and hands their answers back to the caller. Each one is opened
 * through openNativePage, whose close function ends it with a result. An action sheet is a choice
 * dialog over plain texts, while Message keeps the typed text until a button is tapped.
 */
import { type ReactNode, useState } from 'preact/compat';
import { openNativePage } from '../host/native_pages';
import style from './native_dialogs.module.css';

interface Option {
  id: number;
  name: string;
}

/**
 * An empty title leaves out the heading, but the dialog still gets a name for screen readers.
 */
const Dialog = ({ title, children }: { title: string; children: ReactNode }) => (
  <div className={style.shade}>
    <section className={style.dialog} role="dialog" aria-modal="true" aria-label={title || '提示'}>
      {title && <h2>{title}</h2>}
      {children}
    </section>
  </div>
);

/** The host's choice dialog; null when it is left without a choice. */
export const chooseOption = (title: string, options: Option[], initialIndex: number) =>
  openNativePage(title, null, ({ close }) => (
    <Dialog title={title}>
      <ul className={style.options}>
        {options.map((option, index) => (
          <li key={option.id}>
            <button type="button" aria-pressed={index === initialIndex} onClick={() => close(option)}>
              {option.name}
            </button>
          </li>
        ))}
      </ul>
      <footer>
        <button type="button" onClick={() => close()}>
          取消
        </button>
      </footer>
    </Dialog>
  ));

/** The index of the tapped item, or -1. */
export const showActionSheet = async (title: string, items: string[]) => {
  // The position becomes the id, so two items with the same name can still be told apart.
  const options = items.map((name, id) => ({ id, name }));
  const chosen = (await chooseOption(title, options, -1)) as Option | null;
  // The object is tested, not its id: the first item has id 0, which would otherwise count as no
  // choice.
  return chosen ? chosen.id : -1;
};

export interface DialogRequest {
  title?: string | null;
  content?: string | null;
  allButtons: string[];
  /**
   * Compared with the texts in allButtons; without a match no button is marked as the main one.
   */
  mainButton: string;
  placeholder?: string;
  inputText?: string;
}

/**
 * Defined outside the component so that it stays the same function. An inline ref would be called
 * again on each render and pull the focus back while typing.
 */
const takeFocus = (field: HTMLInputElement | null) => field?.focus();

function Message({
  of,
  hasInput,
  close,
}: {
  of: DialogRequest;
  hasInput: boolean;
  close(result: unknown): void;
}) {
  const [inputText, setInputText] = useState(of.inputText ?? '');
  return (
    <Dialog title={of.title ?? ''}>
      {of.content && <p>{of.content}</p>}
      {hasInput && (
        <input
          ref={takeFocus}
          aria-label={of.title ?? '输入'}
          placeholder={of.placeholder}
          value={inputText}
          onChange={(event) => setInputText(event.currentTarget.value)}
        />
      )}
      <footer>
        {of.allButtons.map((title, index) => (
          <button
            // biome-ignore lint/suspicious/noArrayIndexKey: two buttons may have the same title
            key={index}
            type="button"
            data-main={title === of.mainButton || undefined}
            onClick={() => close({ clickedButtonTitle: title, inputText })}
          >
            {title}
          </button>
        ))}
      </footer>
    </Dialog>
  );
}

/** The host's dialog with buttons; null when it is left with the system's back. */
export const showDialog = (of: DialogRequest, hasInput: boolean) =>
  openNativePage(of.title ?? '提示', null, ({ close }) => (
    <Message of={of} hasInput={hasInput} close={close} />
  ));
