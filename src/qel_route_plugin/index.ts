export { QelNavigator } from './qel_navigator';
export { QelRouter } from './qel_router';
