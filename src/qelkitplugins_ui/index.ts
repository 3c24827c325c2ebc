/** All that pages and shared widgets use of the kit. Inside the kit, files import each other directly. */
export { KQFontSize, KQFontWeight, MobileThemeFontSize } from './common/font_define';
export { keepFocus } from './common/keep_focus';
export { knock } from './common/knock';
export { placeNear, type Side, usePlaceNear } from './common/place_near';
export { useOneAtATime } from './common/use_one_at_a_time';
export { usePress } from './common/use_press';
export { KQActionSheet } from './components/action_sheet/kq_action_sheet';
export { KQBadge } from './components/badge/kq_badge';
export type {
  KQButtonSize,
  KQButtonType,
  KQButtonTypeState,
  KQCustomButtonStyle,
} from './components/button/button_style';
export { KQButton } from './components/button/kq_button';
export { KQLinkButton } from './components/button/kq_link_button';
export { KQCheckCell } from './components/cell/kq_check_cell';
export { KQSwitchCell } from './components/cell/kq_switch_cell';
export { KQCheckBox } from './components/checkbox/kq_check_box';
export { KQCheckBoxV3 } from './components/checkbox/kq_check_box_v3';
export { CheckMark, RadioMark } from './components/checkbox/marks';
export { KQCupertinoAlertDialog } from './components/dialog/kq_cupertino_alert_dialog';
export { KQCupertinoDialogAction } from './components/dialog/kq_cupertino_dialog_action';
export { type DialogAction, DialogButtonStyle, KQDialog, orCancel } from './components/dialog/kq_dialog';
export { KQEmptyView } from './components/empty_widget/kq_empty_view';
export { type GuidanceStep, KQGuidance } from './components/guidance/kq_guidance';
export { KQIcon } from './components/icon/kq_icon';
export { type KQIconCode, KQIcons } from './components/icon/kq_icons';
export { KQPicture, type KQPictureName } from './components/icon/kq_picture';
export { KQInputView } from './components/input/kq_input_view';
export { type KQInputNumberType, KQInputterView } from './components/input_number_view/kq_inputter_view';
export { KeyButton } from './components/keyboard/key_button';
export {
  KeyboardInput,
  type KeyboardInputProps,
  type KeyboardInputResult,
} from './components/keyboard/keyboard_input';
export {
  KQNumberInputOverlay,
  type NumberInputListener,
  type NumberInputOptions,
} from './components/keyboard/kq_number_input_overlay';
export {
  deleteLastDigit,
  editedByKey,
  type NumberLimits,
  pressNumberKey,
} from './components/keyboard/number_keys';
export { KQIndicator } from './components/loading/kq_indicator';
export { KQLoading } from './components/loading/kq_loading';
export { KQPageLoading } from './components/loading/kq_page_loading';
export { showGeneralDialog, showModalPopup } from './components/modal/modal_popup';
export { type ModalAlignment, type ModalOptions, showModal } from './components/modal/show_modal';
export { ModalSheet } from './components/model_sheet/modal_sheet';
export { KQNavigationBar, type KQNavigationBarProps } from './components/navigationbar/kq_navigation_bar';
export { goBackItem, type KQNavigationBarItem } from './components/navigationbar/kq_navigation_bar_item';
export { KQNoticeBar, type KQNoticeBarItem } from './components/notice_bar/kq_notice_bar';
export { Bubble } from './components/popover/bubble';
export { KQPopover, type PopoverMenuData } from './components/popover/kq_popover';
export { KQRadio } from './components/radio/kq_radio';
export { KQRefresh } from './components/refresh/kq_refresh';
export { KQRefreshController } from './components/refresh/kq_refresh_controller';
export type { Indication, RefreshFooter, RefreshHeader } from './components/refresh/refresh_indicator';
export { RefreshView } from './components/refresh/refresh_view';
export { KQCupertinoPageScaffold } from './components/scaffold_page/kq_cupertino_page_scaffold';
export {
  KQSearchBar,
  type KQSearchBarProps,
  type SearchBarSize,
} from './components/search_bar/kq_search_bar';
export {
  type KQStepperType,
  KQStepperView,
  type KQStepperViewProps,
} from './components/stepper/kq_stepper_view';
export { type KQStepperButtonType, KQStepperViewButton } from './components/stepper/kq_stepper_view_button';
export { KQSwitch } from './components/switch/kq_switch';
export { type KQTab, KQTabBar, type KQTabBarIndicatorStyle } from './components/tabbar/kq_tab_bar';
export { TabBarView } from './components/tabbar/tab_bar_view';
export { DefaultTabController, TabController } from './components/tabbar/tab_controller';
export { KQTag, type KQTagType } from './components/tag/kq_tag';
export { KQTagV3, type KQTagV3BorderType } from './components/tag/kq_tag_v3';
export {
  CupertinoTextField,
  type CupertinoTextFieldProps,
} from './components/text_field/cupertino_text_field';
export { DecimalTextInputFormatter } from './components/text_field/decimal_text_input_formatter';
export { OnlySignsFormatter } from './components/text_field/only_signs_formatter';
export { KQToast } from './components/toast/kq_toast';
