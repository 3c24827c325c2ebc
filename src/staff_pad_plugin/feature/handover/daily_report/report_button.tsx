import { KQButton } from '@/qelkitplugins_ui';

interface Props {
  title: string;
  /** Stands back behind the button beside it. */
  isMinor?: boolean;
  onPressed: () => unknown;
}

export const ReportButton = ({ title, isMinor, onPressed }: Props) => (
  <KQButton title={title} size="large" type={isMinor ? 'ghost' : 'fill'} width={120} onPressed={onPressed} />
);
