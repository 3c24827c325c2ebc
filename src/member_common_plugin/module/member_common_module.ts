import { MemberCommonService, Velmor } from '@/mediator_common_plugin';

class MemberCommonServiceImpl {}

export const MemberCommonModule = {
  setup() {
    Velmor.registerService(MemberCommonService, () => new MemberCommonServiceImpl());
  },
};
