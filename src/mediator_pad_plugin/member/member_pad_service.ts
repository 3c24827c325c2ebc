import { ServiceType } from '@/mediator_common_plugin';

/** What the member module offers to other modules on the tablet. */
export const MemberPadService = new ServiceType<object>('MemberPadService');
