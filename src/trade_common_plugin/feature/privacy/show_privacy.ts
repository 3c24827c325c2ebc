import { NormalInfo } from '../order/model/body_row/normal_info';
import type { OrderDetail } from '../order/model/detail/order_detail';
import type { PrivacyInfo } from '../order/service/order_common_service';

const person = (name: string | null, phone: string | null) => [name, phone ?? ''].filter(Boolean).join(' ');

const receiver = ({ orderAddressInfo: { receiverName, receiverTel } }: PrivacyInfo) =>
  person(receiverName, receiverTel);

/** What the lines that are masked say in clear, by their keys. */
const IN_CLEAR: Partial<Record<string, (info: PrivacyInfo) => string>> = {
  buyer_info: ({ buyerInfo: { name, buyerPhone } }) => person(name, buyerPhone),
  receiver,
  self_fetcher: receiver,
  receiver_address: ({ orderAddressInfo }) => orderAddressInfo.deliveryStreet ?? '',
};

function showIn(line: NormalInfo, info: PrivacyInfo) {
  // The eye stands there.
  line.buttons = line.buttons?.filter(({ attributes }) => attributes?.align !== 'left') ?? null;
  const text = IN_CLEAR[line.key ?? '']?.(info);
  if (text === undefined) return;
  const around = line.contentSplit?.length === 4 ? line.contentSplit : [];
  line.content = `${around[0] ?? ''}${text}${around[1] ?? ''}`;
}

/** The detail with the buyer's data in place of the masked texts. */
export function withPrivacyInfo(detail: OrderDetail, info: PrivacyInfo): OrderDetail {
  const shown = detail.copy();
  for (const row of shown.body.sections.flat()) if (row instanceof NormalInfo) showIn(row, info);
  return shown;
}
