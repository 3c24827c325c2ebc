import { KQButton } from '@/qelkitplugins_ui';

interface Props {
  title: string;
  /** False while another report is on its way. */
  isReady?: boolean;
  /** Stands back behind the button beside it. */
  isMinor?: boolean;
  onPressed: () => unknown;
}

export const ReportButton = ({ title, isReady = true, isMinor, onPressed }: Props) => (
  <KQButton
    title={title}
    size="large"
    type={isMinor ? 'ghost' : 'fill'}
    width={120}
    state={isReady ? 'normal' : 'disable'}
    onPressed={() => isReady && onPressed()}
  />
);
