import { KQNavigationBar, type KQNavigationBarProps } from '@/qelkitplugins_ui';

/** The bar of a page that is opened by ours and by the host: there is always an arrow to leave it. */
export const SettingBar = (props: KQNavigationBarProps) => <KQNavigationBar hasBack {...props} />;
