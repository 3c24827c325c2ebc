import { useRef, useState } from 'preact/compat';
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { KQButton, KQLoading, KQToast, showModalPopup } from '@/qelkitplugins_ui';
import { type Anchor, keepOpen } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import type { OrderEditKind } from '../edit_main/order_edit_kind';
import { type AnyOrder, OrderEditState } from '../edit_main/order_edit_state';
import { ReceiptPopup } from '../popup/receipt_popup';
import style from './create.module.css';
import type { ChangeDetail } from './stock_receipt_create_state';

type Kind<Order extends AnyOrder> = Pick<
  OrderEditKind<Order>,
  'bizType' | 'initState' | 'init' | 'initReceiptView' | 'confirmBasic'
>;

export const StockReceiptCreate = {
  /** Asks what a new order is about, and gives its header; null when the clerk closes the popup. */
  async create<Order extends AnyOrder>(
    anchor: Anchor,
    kind: Kind<Order>,
    args: Record<string, unknown> = {},
  ): Promise<Order['detail'] | null> {
    const shop = await KQLoading.reading(anchor, () => kind.init());
    if (!shop) return null;
    const order = Object.assign(new OrderEditState(kind.initState(args, shop)), { shop }) as Order;
    return StockReceiptCreate.edit(anchor, kind, order);
  },

  /** Lets the clerk change what an order is about. `accept` makes the result; with null the popup stays open. */
  edit: <Order extends AnyOrder, Result = Order['detail']>(
    anchor: Anchor,
    kind: Kind<Order>,
    order: Order,
    accept: (detail: Order['detail'], popup: Anchor) => Promise<Result | null> = async (detail) =>
      detail as never,
  ) =>
    showModalPopup<Result>(
      anchor,
      (popup) => <StockReceiptCreateWidget kind={kind} order={order} accept={accept} close={popup.close} />,
      // That of a new order also comes by itself, above the list that a clerk wants to see.
      { dismissible: order.isBegun ? 'back' : true },
    ),
};

interface StockReceiptCreateProps<Order extends AnyOrder, Result> {
  kind: Kind<Order>;
  order: Order;
  /** Makes the result; with null the form stays open. */
  accept(detail: Order['detail'], form: Anchor): Promise<Result | null>;
  close(result?: Result): unknown;
}

/** The form itself, for a popup or a page. */
export function StockReceiptCreateWidget<Order extends AnyOrder, Result>({
  kind,
  order: before,
  accept,
  close,
}: StockReceiptCreateProps<Order, Result>) {
  const [order, setOrder] = useState(before);
  const form = useRef<HTMLDivElement>(null);
  const change: ChangeDetail<Order['detail']> = (fields) => {
    if (!fields) return;
    keepOpen(form.current);
    setOrder((now) => copyWith(now, { detail: copyWith(now.detail as object, fields) } as Partial<Order>));
  };
  const { title, rows, button, missing, closedBizType } = kind.initReceiptView(order, change);
  const leave = () => {
    void EventTracker.trackEvent('close_receipt_create_page', {
      eventName: '关闭新建单据页面',
      eventParam: { bizType: closedBizType ?? kind.bizType },
      type: 'custom',
    });
    close();
  };
  const goOn = async () => {
    if (missing) return KQToast.showError(form.current, missing);
    // Photos that come later would be lost.
    if (form.current?.querySelector('[aria-busy]')) return KQToast.show(form.current, '正在上传中...');
    if ((await kind.confirmBasic?.(before, order.detail)) === false) return;
    const result = await accept(order.detail, form.current);
    if (result) close(result);
  };
  return (
    <ReceiptPopup
      title={title}
      onClose={leave}
      bottom={<KQButton title={button} size="large" type="fill" width={364} onPressed={goOn} />}
    >
      <div ref={form} className={style.rows}>
        {rows}
      </div>
    </ReceiptPopup>
  );
}
