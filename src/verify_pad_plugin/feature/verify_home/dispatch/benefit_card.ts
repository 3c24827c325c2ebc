import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { KQToast } from '@/qelkitplugins_ui';
import { isObject, parseInteger } from '@/toolkit/model';
import type { FoundCode, HomeContext } from './found_code';
import { openRouter } from './open_router';

/** The page of a benefit card takes the member with the clerk who serves him, in place of the code. */
export async function verifyBenefitCard(context: HomeContext, found: FoundCode) {
  const { anchor } = context;
  const { data } = found.entry.extInfo;
  if (!isObject(data) || !data.buyerId) return KQToast.showError(anchor, '该用户不存在，请确认后重新操作');
  const operatorId = parseInteger(await RetailAccount.accountId());
  const lpnId = await RetailAccount.getLpnId();
  if (!operatorId || !lpnId) return KQToast.showError(anchor, '未获取到账号或店铺信息，请重新登录后再试');
  return openRouter(context, found, {
    ...data,
    operatorId,
    operatorName: await RetailAccount.nickName(),
    lpnId,
  });
}
