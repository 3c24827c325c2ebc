/*
 * Turns the express info of an order into view models for its deliveries. Couriers and parcels
 * have a function each, and both give an empty list if the express info is null. A courier's entry
 * brings together state, colour, waiting time and the buttons its operations allow; a parcel gets
 * an entry only if there is a problem to report.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { formatTimeSubtraction } from '@/trade_common_plugin/common/utils/elapsed_text';
import type {
  AutoCallOp,
  ExpressInfoEntity,
  PacksEntity,
  TakeoutExpressDetailEntity,
} from '@/trade_common_plugin/feature/order/model/list/express_info';
import { SendType, TakeoutStatusCode } from '@/trade_common_plugin/feature/order/model/list/order_codes';
import type { DeliveryViewModel } from '@/trade_common_plugin/feature/order/widget/list/order_row_view_model';

type Express = ExpressInfoEntity | null;

const PARCEL = 0;
/**
 * Only these codes become buttons on a pack; other operations are dropped even if they are
 * enabled.
 */
const OF_PACK = ['delivery_recall', 'delivery_call_cancel'];
const OF_AUTO_CALL = [...OF_PACK, 'delivery_cancel'];

/**
 * disabled has to be exactly false, so an operation that leaves it null gets no button. No list at
 * all gives no buttons.
 */
const buttonsOf = (operations: readonly AutoCallOp[] | null, codes: readonly string[]) =>
  (operations ?? [])
    .filter(({ disabled, code }) => disabled === false && codes.includes(code ?? ''))
    .map(({ text, code }) => ({ text: text ?? '', event: code ?? '' }));

/**
 * A state that isn't listed here, or none at all, turns out blue in courierOf.
 */
const COLOURS: Partial<Record<TakeoutStatusCode, DeliveryViewModel['stateColor']>> = {
  [TakeoutStatusCode.completed]: 'green',
  [TakeoutStatusCode.cancel]: 'red',
  [TakeoutStatusCode.expired]: 'red',
};

/** How long nobody has taken the call. */
function callDurationOf({ statusCode, createTime }: TakeoutExpressDetailEntity) {
  // Only a call that is still waiting has a duration.
  if (statusCode !== TakeoutStatusCode.wait || createTime === null) return null;
  const calledAt = DateFormatUtils.timeOf(createTime);
  // A createTime that can't be read as a time still shows the label, with '--' for the duration.
  if (calledAt === null) return '已呼叫时长：--';
  const since = Date.now() - calledAt;
  // Less than a second shows nothing. The same goes for a createTime ahead of this device's clock,
  // where the difference is negative. The text is fixed when the entry is made and doesn't count
  // on by itself.
  return since >= 1000 ? `已呼叫时长：${formatTimeSubtraction(since)}` : null;
}

function courierOf({ packId, operations, sendType, takeoutExpressDetail: courier }: PacksEntity) {
  // flatMap lets an empty array vanish, so a pack that isn't with a third-party courier, or has no
  // courier details, adds no entry.
  if (sendType !== SendType.thirdExpress || !courier) return [];
  return {
    packId,
    stateColor: COLOURS[courier.statusCode ?? TakeoutStatusCode.unknown] ?? 'blue',
    stateDesc: courier.statusInfo,
    callDurationDesc: callDurationOf(courier),
    operations: buttonsOf(operations, OF_PACK),
  };
}

/** The couriers of an order within the city; as long as one is to be called automatically, only that. */
export function courierDeliveriesOf(express: Express): DeliveryViewModel[] {
  const auto = express?.autoCallInfo;
  // Without isShow the packs decide, and each can add an entry; with it there is exactly one,
  // which has no packId.
  if (!auto?.isShow) return (express?.packs ?? []).flatMap(courierOf);
  const operations = buttonsOf(auto.operations, OF_AUTO_CALL);
  return [{ stateColor: 'blue', stateDesc: auto.autoDeliveryDesc, operations }];
}

/** The parcels that something has gone wrong with. */
export const parcelDeliveriesOf = (express: Express): DeliveryViewModel[] =>
  (express?.packs ?? []).flatMap(({ expressType, expressDetail, packId }) => {
    const problem = expressDetail?.tansitInfo?.abnormalLogisticsInfo;
    // The loose comparison also catches the undefined that the optional chain gives when a part of
    // the details is missing.
    if (expressType !== PARCEL || problem == null) return [];
    const operations = [{ text: '查看物流详情', event: 'view_delivery' }];
    return { packId, stateColor: 'package', stateDesc: problem, operations };
  });
