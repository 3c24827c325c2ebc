export { GoodsBasicItem, GoodsOfLine } from './goods_basic_item';
export { ItemActionDisplayCell } from './item_action_display_cell';
export { ItemActionInputCell } from './item_action_input_cell';
export { ItemActionInputMoreCell } from './item_action_input_more_cell';
export { ItemActionNumberInputCell } from './item_action_number_input_cell';
export { ItemActionStepperCell } from './item_action_stepper_cell';
export { ItemActionTransPriceCell } from './item_action_trans_price_cell';
export { ItemMoreAction, ItemMoreActions } from './item_more_action';
export { removeColumn } from './remove_column';
