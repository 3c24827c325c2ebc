export type { KQButtonSize, KQButtonType, KQButtonTypeState, KQCustomButtonStyle } from './button_style';
export { KQButton } from './kq_button';
export { KQLinkButton } from './kq_link_button';
