/*
 * Frames a settings page with a bar above, the content, and buttons below if there are any.
 * Whatever is neither `children` nor `foot` goes on to the bar, so its properties are given to the
 * page directly.
 */
import type { ReactNode } from 'preact/compat';
import { KQCupertinoPageScaffold, type KQNavigationBarProps } from '@/qelkitplugins_ui';
import { SettingBar } from '@/setting_common_plugin/common/widget/setting_bar';
import { hidesKeyboardWhenDragged } from '@/toolkit/text';
import style from './setting_page.module.css';

interface Props extends KQNavigationBarProps {
  children: ReactNode;
  /** The buttons at the lower edge. */
  foot?: ReactNode;
}

export const SettingPage = ({ children, foot, ...bar }: Props) => (
  <KQCupertinoPageScaffold
    navigationBar={<SettingBar {...bar} />}
    backgroundColor="var(--kq-fill)"
    foot={foot}
  >
    <div className={style.content} {...hidesKeyboardWhenDragged}>
      {children}
    </div>
  </KQCupertinoPageScaffold>
);
