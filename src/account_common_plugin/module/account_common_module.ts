/*
 * Registers a factory for the account service when the module is set up.
 */
import { AccountModuleService, Velmor } from '@/mediator_common_plugin';

class AccountModuleServiceImpl {}

export const AccountCommonModule = {
  setup() {
    Velmor.registerService(AccountModuleService, () => new AccountModuleServiceImpl());
  },
};
