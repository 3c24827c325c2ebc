export { type KQStepperType, KQStepperView, type KQStepperViewProps } from './kq_stepper_view';
export { type KQStepperButtonType, KQStepperViewButton } from './kq_stepper_view_button';
