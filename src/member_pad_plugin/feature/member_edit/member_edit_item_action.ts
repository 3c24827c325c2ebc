import { actionTypes, payload } from '@/toolkit/page_store';
import type { MemberEditConfigItemOptionModel } from './model/member_edit_model';

/** What a tap on a row starts. The pickers of the host stand beside the row's box on the screen. */
export const MemberEditItemAction = actionTypes('MemberEditItemAction', {
  openWebUrl: payload<string>(),
  showDatePicker: payload<DOMRect>(),
  showAddressAreaPicker: payload<DOMRect>(),
  getShoppingGuide: payload<DOMRect>(),
  getMemberBenefitCards: payload<DOMRect>(),
  pushRemarkPage: payload<DOMRect>(),
  selectedBoxOption: payload<MemberEditConfigItemOptionModel>(),
  uploadPicture: payload<string>(),
  updateExtendContent: payload<string>(),
});
