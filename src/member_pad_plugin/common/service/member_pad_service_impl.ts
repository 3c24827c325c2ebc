/*
 * Passes on the host's relation templates as RetailMemberChannel reads them, without caching or
 * changing them.
 */
import type { MemberPadService } from '@/mediator_pad_plugin';
import { RetailMemberChannel } from '../channel/retail_member_channel';

export class MemberPadServiceImpl implements MemberPadService {
  getRelationTemplateList() {
    return RetailMemberChannel.getRelationTemplateList();
  }
}
