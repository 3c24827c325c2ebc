import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { KQButton, usePress } from '@/qelkitplugins_ui';
import { locatedEvent } from '@/trade_common_plugin/common/utils/order_event';
import { getPriceInfoColor } from '@/trade_common_plugin/common/utils/price_info_color';
import { TapButton } from '@/trade_common_plugin/common/widget/tap_button';
import type { GoodsInfo, OtherInfo } from '@/trade_common_plugin/feature/order/model/body_row/goods_info';
import style from './kq_trade_detail_goods.module.css';

interface Props {
  goods: GoodsInfo;
  onEvent: (event: string | null) => unknown;
}

/** A line of goods with its prices at the right. */
export function KQTradeDetailGoods({ goods, onEvent }: Props) {
  const { imageUrl, title, otherInfos, rightPriceInfos, operations, event } = goods;
  return (
    <div {...usePress(event !== null && (() => onEvent(event)))}>
      <div className={style.goods}>
        <GoodsPicture url={imageUrl} size={62} />
        <div className={style.name}>
          <p>{title}</p>
          {otherInfos?.map((info, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: texts without an id
            <OtherInfoLine key={index} info={info} onEvent={onEvent} />
          ))}
        </div>
        <div className={style.prices}>
          {rightPriceInfos?.map(({ content, color, needUnderline }, index) => (
            <p
              // biome-ignore lint/suspicious/noArrayIndexKey: texts without an id
              key={index}
              style={{ color: getPriceInfoColor(color) }}
              data-former={needUnderline || undefined}
            >
              {content}
            </p>
          ))}
        </div>
      </div>
      {!!operations?.length && (
        <div className={style.operations}>
          {operations.map((button, index) => (
            <KQButton
              // biome-ignore lint/suspicious/noArrayIndexKey: two buttons may have the same title
              key={index}
              title={button.title ?? ''}
              size="small"
              type="ghost"
              onPressed={() => button.event && onEvent(button.event)}
            />
          ))}
        </div>
      )}
    </div>
  );
}

function OtherInfoLine({ info, onEvent }: { info: OtherInfo; onEvent: Props['onEvent'] }) {
  const { title, tags, buttons } = info;
  return (
    <div className={style.other}>
      {title !== null && <span>{title}</span>}
      {tags?.map((tag) => (
        <em key={tag}>{tag}</em>
      ))}
      {buttons?.map(({ title: text, event }) =>
        event ? (
          <TapButton key={text} onTap={(button) => onEvent(locatedEvent(event, button))}>
            {text}
          </TapButton>
        ) : (
          <b key={text}>{text}</b>
        ),
      )}
    </div>
  );
}
