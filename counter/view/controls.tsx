/*
 * Offers the small form controls for simulated devices: a text sender, a note, a switch and a
 * choice list. Only Sender keeps state of its own; Switch and Choice show the value they are given
 * and report changes to their owner.
 */
import { type FormEvent, useState } from 'preact/compat';
import style from './controls.module.css';

interface SenderProps {
  label: string;
  button: string;
  /**
   * Read on the first render only, so a later change does not replace what has been typed.
   */
  initial?: string;
  /** Texts to send with one tap. */
  samples?: ReadonlyArray<readonly [text: string, title: string]>;
  /** False when no page took it. */
  send(text: string): boolean | Promise<boolean>;
}

/** A device that sends a text to the app, and says when no page took it. */
export function Sender({ label, button, initial = '', samples = [], send }: SenderProps) {
  const [text, setText] = useState(initial);
  const [unheard, setUnheard] = useState(false);
  // Awaiting covers both a plain boolean and a promise. A later text that is taken clears the note
  // again.
  const tell = async (sent: string) => setUnheard(!(await send(sent)));
  const submit = (event: FormEvent) => {
    // Otherwise the browser would submit the form itself and load the page anew.
    event.preventDefault();
    void tell(text);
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
              key={`${sample} ${title}`}
              type="button"
              title={sample}
              onClick={() => {
                // The new state shows only at the next render, so the sample is passed to tell
                // directly; text would still hold the previous words.
                setText(sample);
                void tell(sample);
              }}
            >
              {title}
            </button>
          ))}
        </div>
      )}
      {unheard && <Note>当前没有页面接收</Note>}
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
  /**
   * An option can carry only a string, so Choice uses the index: picking the second gives "1", and
   * choices[1][0] is reported. The current value is found with ===, so objects must be the same
   * reference.
   */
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
