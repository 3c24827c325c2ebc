import type { ReactNode } from 'preact/compat';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import style from './setting_rows.module.css';

/** The rows of a setting page that belong together. */
export const SettingCard = ({ title, children }: { title?: string; children: ReactNode }) => (
  <section className={style.section}>
    {title && <h2 className={style.heading}>{title}</h2>}
    <div className={style.card}>{children}</div>
  </section>
);

/** A setting: its name at the left, and at the right what it is set to. */
export const SettingRow = ({ title, children }: { title: string; children: ReactNode }) => (
  <div className={style.row}>
    <span className={style.title}>{title}</span>
    {children}
  </div>
);

/** Two settings side by side. */
export const SettingPair = ({ children }: { children: ReactNode }) => (
  <div className={style.pair}>{children}</div>
);

interface SettingValueProps {
  label: string;
  value: string;
  onTap?: () => unknown;
}

/** What a setting is set to, as text. With `onTap` a tap changes it. */
export function SettingValue({ label, value, onTap }: SettingValueProps) {
  const press = usePress(onTap);
  if (!onTap) return <span className={style.value}>{value}</span>;
  return (
    <button type="button" className={style.value} aria-label={`${label} ${value}`} {...press}>
      <span className={style.text}>{value}</span>
      <KQIcon icon={KQIcons.right} size={16} />
    </button>
  );
}
