import { ServiceType } from '../velmor';

/** What the member module offers to other modules on any device. */
export const MemberCommonService = new ServiceType<object>('MemberCommonService');
