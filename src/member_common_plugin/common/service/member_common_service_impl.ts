/*
 * Returns a member's text whole or masked, as the permission lookup decides anew on each call.
 */
import type { MemberCommonService } from '@/mediator_common_plugin';
import { QelBizMenuPlugin } from '@/qel_biz_menu_plugin';

const VISIBLE = 3;
const MASKED = 5;

export class MemberCommonServiceImpl implements MemberCommonService {
  async maskingMemberInfo(text: string | null) {
    const maySee = await QelBizMenuPlugin.hasPermission('PERM_MEMBER_VIEW_SENSITIVE_INFO');
    return maySee ? text : this._masking(text);
  }

  private _masking(text: string | null) {
    if (text === null || text.length < VISIBLE + MASKED) return text;
    // Characters 4 to 8 become stars and the length stays: '12345678901' gives '123*****901'.
    return text.slice(0, VISIBLE) + '*'.repeat(MASKED) + text.slice(VISIBLE + MASKED);
  }
}
