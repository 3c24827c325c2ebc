export { GoodsBasicItem } from './goods_basic_item';
export { ItemActionStepperCell } from './item_action_stepper_cell';
export { ItemMoreAction } from './item_more_action';
