/*
 * Draws the page where a clerk ticks goods and has their tickets printed. State comes in from the
 * page and each tap goes out as an action; nothing is kept here, so the boxes show what the
 * reducers made of it.
 */
import { KQButton, KQCheckCell, KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { itemIdOf, PrintSubOrderAction, type PrintSubOrderState } from './print_sub_order_state';
import style from './print_sub_order_view.module.css';

/**
 * The select-all box passes on the new value it is given, while the box of a line ignores its own
 * and toggles by id.
 */
export const PrintSubOrderView = ({ state, dispatch }: ViewProps<PrintSubOrderState>) => (
  <KQCupertinoPageScaffold
    backgroundColor="var(--kq-white)"
    navigationBar={<KQNavigationBar title={state.kind.title} hasBack backResult={false} />}
    foot={
      <>
        <div className={style.all}>
          <KQCheckCell
            title="全选"
            style="leftCheckBox"
            isSelected={state.isAllSelect}
            onChanged={(isAll) => dispatch(PrintSubOrderAction.allSelectGoods(isAll))}
          />
        </div>
        <KQButton
          title="打印"
          size="large"
          type="fill"
          width={180}
          onPressed={() => dispatch(PrintSubOrderAction.printSubOrder())}
        />
      </>
    }
  >
    <header className={style.heading}>
      <span>商品名称</span>
      <span>数量</span>
    </header>
    {state.lines.map((line, index) => {
      // Null for a line without an id, which then stands as plain text with no box. Two lines of
      // the same goods share an id, so ticking one ticks both.
      const itemId = itemIdOf(line);
      return (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same goods can stand there twice
        <div key={index} className={style.line}>
          {itemId ? (
            <KQCheckCell
              title={line.title ?? ''}
              style="leftCheckBox"
              isSelected={state.selected.has(itemId)}
              onChanged={() => dispatch(PrintSubOrderAction.goodsSelectChange(itemId))}
            />
          ) : (
            <span className={style.fixed}>{line.title}</span>
          )}
          <span className={style.count}>
            {line.numStr} {line.unit}
          </span>
        </div>
      );
    })}
  </KQCupertinoPageScaffold>
);
