import { type GoodsColumn, GoodsGrid } from '@/common_plugin/widget/goods_grid';
import { KQButton, KQRefresh, showModalPopup } from '@/qelkitplugins_ui';
import type { ErrorItems } from '@/stock_common_plugin/feature/stock/model/order_error_items';
import type { Anchor, Layer } from '@/toolkit/page_container';
import { GoodsCell } from '../../detail/goods_cells';
import { ReceiptPopup } from '../../popup/receipt_popup';
import style from './order_error_goods_list.module.css';

interface Options {
  title?: string;
  /** Default: how many goods must be removed before the order can be sent. */
  hintMessage?: string;
  buttonTitle?: string;
  /** Asked when the button is pressed: only with true does the list close. */
  confirm?(): Promise<boolean>;
}

/** Shows the goods that the server has refused, and why. Answers whether the button was pressed. */
export const showOrderErrorGoodsList = async (
  anchor: Anchor,
  items: readonly ErrorItems[],
  options: Options = {},
): Promise<boolean> =>
  (await showModalPopup<true>(anchor, (popup) => (
    <OrderErrorGoodsList items={items} popup={popup} {...options} />
  ))) === true;

const goods: GoodsColumn<ErrorItems> = {
  title: '商品',
  width: 300,
  cell: ({ productName, skuName, specifications, skuNo, unit }) => (
    <GoodsCell
      name={productName ?? skuName ?? '-'}
      lines={[specifications, skuNo || '-', `库存单位：${unit ?? '-'}`]}
    />
  ),
};

/** The lot or the one thing that was refused: of the goods there may be others. */
const codeOf = ({ serialNo, lotCode }: ErrorItems) => serialNo || lotCode;

const code: GoodsColumn<ErrorItems> = {
  title: '批号/唯一码',
  width: 200,
  cell: (item) => codeOf(item) || '-',
};

const reason: GoodsColumn<ErrorItems> = { title: '异常原因', cell: ({ errorMsg }) => errorMsg || '-' };

const withCodes = [goods, code, reason];
const withoutCodes = [goods, reason];

interface Props extends Options {
  items: readonly ErrorItems[];
  popup: Layer<true>;
}

const OrderErrorGoodsList = ({ items, popup, confirm, ...options }: Props) => (
  <ReceiptPopup
    title={options.title ?? '异常商品'}
    onClose={() => popup.close()}
    bottom={
      <KQButton
        title={options.buttonTitle ?? '知道了'}
        size="normal"
        type="fill"
        width={364}
        onPressed={async () => {
          if (!confirm || (await confirm())) popup.close(true);
        }}
      />
    }
  >
    <p className={style.hint}>
      {options.hintMessage ?? `以下 ${items.length} 个商品存在异常，无法提交，请先移除所有有问题的商品`}
    </p>
    <div className={style.goods}>
      <KQRefresh>
        <GoodsGrid columns={items.some(codeOf) ? withCodes : withoutCodes} lines={items} />
      </KQRefresh>
    </div>
  </ReceiptPopup>
);
