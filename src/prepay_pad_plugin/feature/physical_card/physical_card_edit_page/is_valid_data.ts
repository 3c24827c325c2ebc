import type { PhysicalCardModel } from '../model/physical_card_model';

/** Numbers of the server have no more digits. */
export const LONGEST_NUMBER = 18;

/** What the cashier must put right first. An alert is for what needs an explanation. */
interface Fault {
  toast?: string;
  alert?: string;
}

/** Why these cards cannot be added; null when they can. */
export function faultIn(card: PhysicalCardModel): Fault | null {
  const { startCardNumber, count, templateModel, denominationModel, singlePrincipal } = card;
  if (!startCardNumber) return { toast: '卡号不能为空' };
  if (startCardNumber.length > LONGEST_NUMBER) return { alert: '检测到卡号异常，卡号需小于等于18位' };
  if (count === 0) return { toast: '销售数量不能为0' };
  if (count > 200_000) return { alert: '每次销售最多200张卡，超出上限，请检查销售数量' };
  if (!templateModel) return { toast: '请先选择卡模版' };
  if (!denominationModel) return { toast: '请先选择初始面额' };
  return singlePrincipal === 0 ? { alert: '单张本金需大于0元' } : null;
}
