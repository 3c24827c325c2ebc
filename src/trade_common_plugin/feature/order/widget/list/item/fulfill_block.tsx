/*
 * Lays out the part of an order's row about fulfilment: expected time, receiver, address and one
 * block per delivery. Phone and tablet show the same pieces in different places, so the tag and
 * the pick-up code are built once and then placed by the layout. Events from a delivery block are
 * passed on with the delivery they belong to, since the block itself reports only a name.
 */
import type { ReactNode } from 'preact/compat';
import { SmallTag } from '../../../../../common/widget/small_tag';
import { TapButton } from '../../../../../common/widget/tap_button';
import { TradePicture } from '../../../../../common/widget/trade_picture';
import { DistType } from '../../../model/list/order_codes';
import type { DeliveryViewModel, KQTradeListOrderListItemFulfillViewModel } from '../order_row_view_model';
import { DeliveryBlock } from './delivery_block';
import style from './fulfill_block.module.css';

export interface FulfillEvents {
  /** Something is to be done about a delivery, such as "view_delivery". */
  onReceiveItemEvent?: (event: string, delivery: DeliveryViewModel) => unknown;
  /** Without it nobody may see the buyer's address. */
  onShowPrivacyInfo?: (button: Element) => unknown;
}

interface Props extends FulfillEvents {
  fulfill: KQTradeListOrderListItemFulfillViewModel;
  /**
   * Comes from the order, not from its fulfilment data. If it is null or empty, the address has no
   * button to open it.
   */
  encryptStr: string | null | undefined;
  isPad: boolean;
}

/** How the order gets to the buyer. */
export function FulfillBlock(props: Props) {
  const { fulfill, isPad, onReceiveItemEvent } = props;
  // Only missing deliveries become an empty list here; the default doesn't apply to null, which
  // the type rules out.
  const { warehouseName, distTypeDesc, pickUpCode, distType, receiverName, deliveries = [] } = fulfill;
  // On a phone the tag and the code share the first line with the warehouse. On a tablet the tag
  // joins the line of the expected time and the code follows the address; the warehouse isn't
  // shown there.
  const type = distTypeDesc && <SmallTag text={distTypeDesc} />;
  const pickUp = pickUpCode && (
    <p className={style.line}>
      <small>取货号</small>
      <b>{pickUpCode}</b>
    </p>
  );
  // For the other ways of delivery a tap on the block has no handler of its own; the buttons in it
  // work all the same.
  const canBeFollowed = distType === DistType.localDelivery || distType === DistType.express;
  return (
    <div className={style.block} data-local={distType === DistType.localDelivery || undefined}>
      {!isPad && (warehouseName || type || pickUp) && (
        <div className={style.line}>
          {warehouseName}
          {type}
          {pickUp}
        </div>
      )}
      <ExpectedTime fulfill={fulfill}>{isPad && type}</ExpectedTime>
      {distType !== DistType.unknown && (
        <p className={style.line}>
          <small>收货人</small>
          {receiverName}
        </p>
      )}
      <AddressLine {...props} />
      {isPad && pickUp}
      {deliveries.map((delivery, index) => (
        <DeliveryBlock
          // biome-ignore lint/suspicious/noArrayIndexKey: the courier that is called automatically has no id
          key={index}
          delivery={delivery}
          canBeFollowed={canBeFollowed}
          onEvent={(event) => onReceiveItemEvent?.(event, delivery)}
        />
      ))}
    </div>
  );
}

interface ExpectedTimeProps {
  fulfill: KQTradeListOrderListItemFulfillViewModel;
  children: ReactNode;
}

/**
 * The children are the tag for the way of delivery on a tablet, and false on a phone.
 */
function ExpectedTime({ fulfill: { expectTimeDesc, isReminder, timeoutDesc }, children }: ExpectedTimeProps) {
  // Without this check an order with nothing to say here would leave an empty line. On a tablet
  // the tag alone is enough to keep the line; on a phone it takes a time, a reminder or a timeout.
  if (!expectTimeDesc && !isReminder && !timeoutDesc && !children) return null;
  return (
    <div className={style.line}>
      {expectTimeDesc && <strong>{expectTimeDesc}</strong>}
      {isReminder && <span className={style.reminder}>催</span>}
      {children}
      {timeoutDesc && <span className={style.timeout}>{timeoutDesc}</span>}
    </div>
  );
}

function AddressLine({ fulfill, encryptStr, onShowPrivacyInfo }: Props) {
  const { address, deliveryDistance, distType } = fulfill;
  // The distance alone is enough for the line; the address then stays blank beside it.
  if (!address && !deliveryDistance) return null;
  // The eye button needs all three: data to open, a page that handles it, and local delivery. An
  // express order with such data shows its address without the button. The handler gets the tapped
  // button itself, so the page can anchor what it opens.
  const isMasked = encryptStr && onShowPrivacyInfo && distType === DistType.localDelivery;
  return (
    <div className={style.address}>
      <span>{address}</span>
      {isMasked && (
        <TapButton label="查看地址" onTap={onShowPrivacyInfo}>
          <TradePicture name="eye" size={20} />
        </TapButton>
      )}
      {deliveryDistance && (
        <small>
          <TradePicture name="location" size={16} />
          {deliveryDistance}
        </small>
      )}
    </div>
  );
}
