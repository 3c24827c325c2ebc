import type { ReactNode } from 'preact/compat';
import { Outcome } from '@/common_plugin/widget/outcome/outcome';
import { KQButton, KQCupertinoPageScaffold } from '@/qelkitplugins_ui';
import style from './verify_result.module.css';

interface ResultButton {
  title: string;
  onPressed: () => unknown;
}

interface Props {
  navigationBar: ReactNode;
  isSuccess: boolean;
  headline: string;
  /** Of the mark. */
  size?: number;
  /** The last one goes on. */
  buttons: readonly ResultButton[];
  /** What there is to say about it. */
  children?: ReactNode;
}

/** The page that tells how a verification ended. */
export const VerifyResult = (props: Props) => {
  const { navigationBar, isSuccess, headline, size, buttons, children } = props;
  return (
    <KQCupertinoPageScaffold
      navigationBar={navigationBar}
      foot={buttons.map(({ title, onPressed }, index) => (
        <KQButton
          key={title}
          title={title}
          size="normal"
          type={index === buttons.length - 1 ? 'fill' : 'ghost'}
          expanded
          onPressed={onPressed}
        />
      ))}
    >
      <Outcome isSuccess={isSuccess} headline={headline} size={size} />
      <div className={style.details}>{children}</div>
    </KQCupertinoPageScaffold>
  );
};
