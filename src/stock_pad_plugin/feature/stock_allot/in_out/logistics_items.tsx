/*
 * Draws the header fields that say how the goods travel. The component holds no state: it shows
 * what is in `order` and passes each entry to `change`. The carrier is chosen on another page,
 * whose answer is checked before it is used.
 */
import { BasicInputItem, BasicItem, BasicRadioItem } from '@/common_plugin/widget/basic_item';
import { QelNavigator } from '@/qel_route_plugin';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { idOrText, isObject, text } from '@/toolkit/model';
import type { ChangeDetail } from '../../../common/widget/stock_receipt/create';
import { noParcel } from './allot_in_out_order';

interface Props {
  order: AllotOrder;
  change: ChangeDetail<AllotOrder>;
}

/**
 * The value 1 brings up the carrier and number fields below; choosing 0 passes on `noParcel`
 * rather than the type alone.
 */
const types = [
  { title: '无物流发货', value: 0 },
  { title: '物流发货', value: 1 },
];

/** Lets the clerk choose a carrier on the host's page; null when he leaves it. */
async function chooseLogisticsCompany(companyId: AllotOrder['logisticsCompanyId']) {
  const answer = await QelNavigator.push('//trade/logistic_company', { companyId }, true);
  // The answer comes untyped from another page, so its shape is tested step by step. Without a
  // company object, or without a usable code in it, the result is null and no half-filled carrier
  // reaches the order. The name is read only after that.
  const company = isObject(answer) ? answer.extra_company : null;
  const logisticsCompanyId = isObject(company) ? idOrText.read(company.code, "the carrier's code") : null;
  if (!isObject(company) || !logisticsCompanyId) return null;
  return {
    logisticsCompanyId,
    logisticsCompanyName: text.read(company.name, "the carrier's name"),
  };
}

/** Whether a carrier brings the goods, and under which number. */
export const LogisticsItems = ({ order, change }: Props) => (
  <>
    {!StockPermUtils.isNewSupplyChain && (
      <BasicRadioItem
        title="物流发货方式"
        items={types}
        selected={order.logisticsType}
        flexDirection="row"
        onChanged={(logisticsType) => change(logisticsType === 0 ? noParcel : { logisticsType })}
      />
    )}
    {order.logisticsType === 1 && (
      <>
        <BasicItem
          title="物流公司"
          content={order.logisticsCompanyName}
          placeholder="请选择"
          onPressed={async () => change(await chooseLogisticsCompany(order.logisticsCompanyId))}
        />
        <BasicInputItem
          title="物流单号"
          content={order.logisticsOrderNo}
          placeholder="请输入"
          onChanged={(logisticsOrderNo) => change({ logisticsOrderNo })}
        />
      </>
    )}
  </>
);
