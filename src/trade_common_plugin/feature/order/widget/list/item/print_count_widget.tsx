import style from './print_count_widget.module.css';

/** The stamp on an order whose pick ticket was printed. */
export const PrintCountWidget = ({ printCount }: { printCount: number }) =>
  printCount > 0 ? (
    <div className={style.stamp}>
      <p>
        <b>{Math.min(printCount, 99)}</b>次
      </p>
      已打印
    </div>
  ) : null;
