import { type FormEvent, useState } from 'preact/compat';
import style from './controls.module.css';

interface SenderProps {
  label: string;
  button: string;
  initial?: string;
  /** Texts to send with one tap. */
  samples?: ReadonlyArray<readonly [text: string, title: string]>;
  /** False when the app did not take it. */
  send(text: string): boolean;
  /** What to say then. */
  unheard?: string;
}

/** A device that sends a text to the app, and says when no page took it. */
export function Sender({ label, button, initial = '', samples = [], send, ...texts }: SenderProps) {
  const [text, setText] = useState(initial);
  const [unheard, setUnheard] = useState(false);
  const submit = (event: FormEvent) => {
    event.preventDefault();
    setUnheard(!send(text));
  };
  return (
    <form onSubmit={submit}>
      <div className={style.row}>
        <input aria-label={label} value={text} onChange={(event) => setText(event.currentTarget.value)} />
        <button type="submit">{button}</button>
      </div>
      {samples.length > 0 && (
        <div className={style.samples}>
          {samples.map(([sample, title]) => (
            <button
              key={sample}
              type="button"
              title={sample}
              onClick={() => {
                setText(sample);
                setUnheard(!send(sample));
              }}
            >
              {title}
            </button>
          ))}
        </div>
      )}
      {unheard && <Note>{texts.unheard ?? '应用不在前台，没有收到'}</Note>}
    </form>
  );
}

export const Note = ({ children }: { children: string }) => <p className={style.note}>{children}</p>;

/** A switch with its name. */
export const Switch = ({
  title,
  on,
  onChange,
}: {
  title: string;
  on: boolean;
  onChange(on: boolean): void;
}) => (
  <label className={style.choice}>
    <span>{title}</span>
    <input type="checkbox" checked={on} onChange={(event) => onChange(event.currentTarget.checked)} />
  </label>
);

interface ChoiceProps<T> {
  title: string;
  value: T;
  choices: ReadonlyArray<readonly [value: T, text: string]>;
  onChange(value: T): void;
}

/** One of a few values, with its name. */
export const Choice = <T,>({ title, value, choices, onChange }: ChoiceProps<T>) => (
  <label className={style.choice}>
    <span>{title}</span>
    <select
      value={choices.findIndex(([choice]) => choice === value)}
      onChange={(event) => onChange((choices[Number(event.currentTarget.value)] as readonly [T, string])[0])}
    >
      {choices.map(([, text], index) => (
        <option key={text} value={index}>
          {text}
        </option>
      ))}
    </select>
  </label>
);
