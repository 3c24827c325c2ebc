import { Velmor } from '@/mediator_common_plugin';
import { MemberPadService } from '@/mediator_pad_plugin';

class MemberPadServiceImpl {}

export const MemberPadModule = {
  setup() {
    Velmor.registerService(MemberPadService, () => new MemberPadServiceImpl());
  },
};
