/*
 * Answers the app from a setting, which is read anew at each call.
 */
import { setting } from '../host/settings';
import { twin } from '../host/twin';

const hqNoClosedOrg = setting({ name: 'hqNoClosedOrg', title: '总部没有已关闭的机构', initial: false });

export default twin('ShopModuleService', {
  hqNoClosedOrg: () => hqNoClosedOrg.value,
});
