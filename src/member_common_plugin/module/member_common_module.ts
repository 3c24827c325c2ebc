/*
 * Registers how MemberCommonService is built; the instance is made when getService first asks for
 * it.
 */
import { MemberCommonService, Velmor } from '@/mediator_common_plugin';
import { MemberCommonServiceImpl } from '../common/service/member_common_service_impl';

export const MemberCommonModule = {
  setup() {
    Velmor.registerService(MemberCommonService, () => new MemberCommonServiceImpl());
  },
};
