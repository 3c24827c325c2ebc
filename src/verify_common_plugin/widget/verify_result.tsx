import { type ReactNode, useRef } from 'preact/compat';
import { useScanListener } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { Outcome } from '@/common_plugin/widget/outcome/outcome';
import { KQButton, KQCupertinoPageScaffold } from '@/qelkitplugins_ui';
import { makeWayFor } from '../utils/back_to_verify_home';
import style from './verify_result.module.css';

interface ResultButton {
  title: string;
  onPressed: () => unknown;
}

interface Props {
  navigationBar: ReactNode;
  isSuccess: boolean;
  headline: string;
  /** What it is about, where the page makes way for the next code. A failed verification stays: it would go unseen. */
  code?: string | null;
  /** Of the mark. */
  size?: number;
  /** The last one goes on. */
  buttons: readonly ResultButton[];
  /** What there is to say about it. */
  children?: ReactNode;
}

/** The page that tells how a verification ended. */
export const VerifyResult = (props: Props) => {
  const { navigationBar, isSuccess, headline, code = null, size, buttons, children } = props;
  const details = useRef<HTMLDivElement>(null);
  useScanListener(details, (next) => makeWayFor(next, code));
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
      <div ref={details} className={style.details}>
        {children}
      </div>
    </KQCupertinoPageScaffold>
  );
};
