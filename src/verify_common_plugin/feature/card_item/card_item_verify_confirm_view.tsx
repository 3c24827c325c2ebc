/*
 * Draws the card confirmation page: price and expiry at the head, a stepper for the uses, the
 * verify button and the details of the card. It keeps no data of its own; presses go out as
 * actions, and the next state decides what is shown. The frame and the button are drawn even
 * without a card.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { ConfirmPage, InfoItem, InfoList } from '../../widget/confirm_page';
import { CountStepper } from '../../widget/count_stepper';
import { VerifyButton } from '../../widget/verify_button';
import { usesLeft } from '../scan_verify/service/card_item_service';
import {
  CardItemVerifyConfirmAction,
  type CardItemVerifyConfirmState,
} from './card_item_verify_confirm_state';
import style from './card_item_verify_confirm_view.module.css';

export const CardItemVerifyConfirmView = ({ state, dispatch }: ViewProps<CardItemVerifyConfirmState>) => {
  // With a maximum of 0 the stepper disappears but the button stays, so that the effect can tell
  // why nothing is sent.
  const { couponInfo: card, verifyNum, verifyStepperMax } = state;
  return (
    <ConfirmPage
      title={card && (card.cardName ?? '卡项')}
      subtitle={card?.expireTime}
      amount={`¥${AmountUtils.toYuanByFenFlex(card?.salesPrice ?? 0)}`}
      stepper={
        verifyStepperMax > 0 && (
          <CountStepper
            value={verifyNum}
            max={verifyStepperMax}
            onChange={(count) => dispatch(CardItemVerifyConfirmAction.updateVerifyNum(count))}
          />
        )
      }
      button={
        <VerifyButton
          title="确认核销"
          size="normal"
          type="fill"
          expanded
          onPressed={() => dispatch(CardItemVerifyConfirmAction.onVerify())}
        />
      }
    >
      {card && <CardInfo state={state} dispatch={dispatch} />}
    </ConfirmPage>
  );
};

type Props = Pick<ViewProps<CardItemVerifyConfirmState>, 'state' | 'dispatch'>;

function CardInfo({ state, dispatch }: Props) {
  const { couponInfo: card, selectedService: service, hasChoice } = state;
  // The hook has to run before the return for a missing card, since hooks must be called in the
  // same order on each render.
  const press = usePress(() => dispatch(CardItemVerifyConfirmAction.chooseService()));
  if (!card) return null;
  // A missing service and a missing price both become null here, so the row below needs one test
  // and still shows a price of 0.
  const price = service?.singleUsePrice ?? null;
  // The service is a button only when there is something to choose. The data-empty attribute is
  // undefined rather than false once a service is set, which removes it from the element; false
  // would be written out as text. A term card has no row for remaining uses, and other cards get
  // no number there until a service is chosen.
  return (
    <InfoList>
      <InfoItem label="卡项名称" value={card.cardName} />
      <InfoItem label="类型" value={card.isTermCard ? '期限卡' : '次卡'} />
      <InfoItem
        label="核销服务"
        value={
          hasChoice ? (
            <button type="button" className={style.service} data-empty={!service || undefined} {...press}>
              {service?.displayName ?? '请选择核销服务'}
              <KQIcon icon={KQIcons.right} size={16} />
            </button>
          ) : (
            service?.displayName
          )
        }
      />
      {!card.isTermCard && <InfoItem label="剩余次数" value={service && `${usesLeft(card, service)} 次`} />}
      <InfoItem
        label="金额"
        value={price === null ? null : `折合单次 ¥${AmountUtils.toYuanByFenFlex(price)}`}
      />
      {card.expireTime && <InfoItem label="有效期" value={card.expireTime} />}
    </InfoList>
  );
}
