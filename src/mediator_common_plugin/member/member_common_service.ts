import { ServiceType } from '../velmor';

/** What the member module offers to other modules on any device. */
export interface MemberCommonService {
  /** A customer's phone number as the clerk may see it: in the middle masked, without the permission for the whole. */
  maskingMemberInfo(text: string | null): Promise<string | null>;
}

export const MemberCommonService = new ServiceType<MemberCommonService>('MemberCommonService');
