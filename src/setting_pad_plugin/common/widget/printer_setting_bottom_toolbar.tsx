import { KQButton } from '@/qelkitplugins_ui';

interface Props {
  /** What the left button says and does. */
  title: string;
  onPressed: () => unknown;
  onSave: () => unknown;
}

/** The buttons at the lower edge of a printer's settings. */
export const PrinterSettingBottomToolbar = ({ title, onPressed, onSave }: Props) => (
  <>
    <KQButton title={title} size="large" type="ghost" expanded onPressed={onPressed} />
    <KQButton title="保存" size="large" type="fill" expanded onPressed={onSave} />
  </>
);
