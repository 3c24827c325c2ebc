/*
 * Registers with Velmor a factory that builds a MemberPadServiceImpl for whoever asks for
 * MemberPadService.
 */
import { Velmor } from '@/mediator_common_plugin';
import { MemberPadService } from '@/mediator_pad_plugin';
import { MemberPadServiceImpl } from '../common/service/member_pad_service_impl';

export const MemberPadModule = {
  setup() {
    Velmor.registerService(MemberPadService, () => new MemberPadServiceImpl());
  },
};
