import { ServiceType } from '@/mediator_common_plugin';

/** What the member module offers to other modules on the tablet. */
export interface MemberPadService {
  /** The relations that the host offers, as it describes them; null when it has none. */
  getRelationTemplateList(): Promise<Record<string, unknown>[] | null>;
}

export const MemberPadService = new ServiceType<MemberPadService>('MemberPadService');
