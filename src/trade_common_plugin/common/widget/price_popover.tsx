import { showPopover } from '@/common_plugin/widget/ui_kits/popover/show_popover';
import type { OPIDetailData, OPIPopoverData } from '../../feature/order/model/body_row/order_price_info';
import style from './price_popover.module.css';

const Line = ({ line }: { line: OPIDetailData }) => (
  <p>
    <span>{line.title}</span>
    <span>{line.content}</span>
  </p>
);

function PriceDetails({ data: { title, detailList, result } }: { data: OPIPopoverData }) {
  return (
    <div className={style.details}>
      {title && <h2>{title}</h2>}
      {detailList?.map((detail, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two parts may have the same name
        <div key={index}>
          <Line line={detail} />
          {detail.subDetailList?.map((part, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two parts may have the same name
            <small key={at}>
              <Line line={part} />
            </small>
          ))}
        </div>
      ))}
      {result?.title && (
        <footer>
          <Line line={result} />
        </footer>
      )}
    </div>
  );
}

/** Says how an amount comes about, beside it. */
export const showPricePopover = (amount: Element, data: OPIPopoverData) =>
  showPopover(amount, () => <PriceDetails data={data} />, {
    direction: 'top',
    width: 280,
    arrowWidth: 12,
    arrowHeight: 6,
    barrierColor: 'transparent',
  });
