import style from './kq_steps.module.css';

interface KQStep {
  key: string | number;
  mainTitle: string;
  timeTitle: string;
  /** A second line below the title. */
  context?: string | null;
}

/** What has happened, one step below the other, joined by a line. `marksFirst`: the first one is the present state. */
export const KQSteps = ({ steps, marksFirst }: { steps: readonly KQStep[]; marksFirst?: boolean }) => (
  <ol className={style.steps} data-marks-first={marksFirst || undefined}>
    {steps.map(({ key, mainTitle, timeTitle, context }) => (
      <li key={key} className={style.step}>
        <span className={style.text}>
          <span className={style.title}>{mainTitle}</span>
          {context && <span>{context}</span>}
        </span>
        <time className={style.time}>{timeTitle}</time>
      </li>
    ))}
  </ol>
);
