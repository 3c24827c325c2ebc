import { useRef, useState } from 'preact/compat';
import {
  DialogButtonStyle,
  KeyboardInput,
  KQDialog,
  KQLinkButton,
  KQNavigationBar,
  KQToast,
} from '@/qelkitplugins_ui';
import { decimalOf, decimalOrZero } from '@/toolkit/decimal';
import { closePage } from '@/toolkit/page_container';
import type { TextEditingValue } from '@/toolkit/text';
import { useRedraw } from '@/toolkit/use_redraw';
import type { GoodsUnit } from '../../../feature/multi_unit/model/goods_unit';
import style from './stock_multi_unit_input.module.css';
import { UnitConversion } from './unit_conversion';
import { UnitField } from './unit_field';
import { UnitInput } from './unit_input';

interface StockMultiUnitInputProps {
  /** Names the total, such as "盘点数量". */
  title: string;
  /** The units of the line's SKU. */
  units: readonly GoodsUnit[];
  /** Default: 3. */
  decimalPlaces?: number;
  /** The greatest quantity, as a decimal text. */
  maxValue: string;
  /** Gets the total in the stock unit, if anything was entered. The page closes by itself. */
  onConfirm: (total: number) => void;
}

const explanation =
  '1、填写的数量会换算并累加成实盘库存；\n2、库存最小数量为0.001，换算后小于0.001的部分将不会显示。';

/**
 * A page on which a clerk enters a quantity in several units at once, for a panel:
 *
 *     const total = await KQModalRoute.push<number>(anchor, 0.6, (panel) => (
 *       <StockMultiUnitInput title="盘点数量" units={units} maxValue="999999.999" onConfirm={panel.close} />
 *     ));
 */
export function StockMultiUnitInput(props: StockMultiUnitInputProps) {
  const { title, units, decimalPlaces = 3, maxValue, onConfirm } = props;
  const page = useRef<HTMLDivElement>(null);
  const redraw = useRedraw();
  const [conversion] = useState(() => new UnitConversion(units));
  const [fields] = useState(() => conversion.units.map(() => new UnitField()));
  const total = () => conversion.totalOf(fields.map(({ controller }) => controller.text));
  /** The field that was tapped last: a tap beside the fields must not make the keys dead. */
  const current = useRef(fields[0]);

  const isWithin = (quantity: string) => {
    if (decimalOrZero(quantity).lte(decimalOrZero(maxValue))) return true;
    KQToast.show(page.current, `输入数量不能超过${maxValue}`);
    return false;
  };
  const isInputValueLegal = (text: string) => {
    const value = /^\d+\.?\d*$/.test(text) && decimalOf(text);
    return value && isWithin(text) && value.round(decimalPlaces).eq(value);
  };
  const edit = (next: TextEditingValue) => {
    current.current?.controller.edit(next.text, next.selection);
    current.current?.focusNode.requestFocus();
    redraw();
  };
  const press = (key: string) => {
    const next = current.current?.afterKey(key);
    if (next && isInputValueLegal(next.text)) edit(next);
  };
  const erase = () => current.current && edit(current.current.afterDelete());
  const confirm = () => {
    if (!isWithin(total())) return;
    // Nothing entered is not 0: that would write off all that there is.
    if (fields.some(({ controller }) => controller.text)) onConfirm(Number(total()));
    closePage(page.current);
  };
  const explain = () =>
    KQDialog.showNormalDialog(null, explanation, [{ title: '知道了', style: DialogButtonStyle.common }]);

  return (
    <div ref={page} className={style.page}>
      <KQNavigationBar title="录入数量" hasClose />
      <div className={style.total}>
        <p>
          {title}：
          <output>
            {total()}
            {conversion.stockUnit?.name}
          </output>
        </p>
        <div>
          <KQLinkButton text="查看说明" alignment="right" onPressed={explain} />
        </div>
      </div>
      <div className={style.units}>
        {conversion.units.map((unit, index) => (
          <UnitInput
            key={`${unit.name} ${unit.conversionRule}`}
            unit={unit}
            field={fields[index] as UnitField}
            isFirst={index === 0}
            onFocus={() => {
              current.current = fields[index];
            }}
          />
        ))}
      </div>
      <p className={style.conversion}>{conversion.description}</p>
      <KeyboardInput
        hintText=""
        onlyShowKeyboard
        isSupportDecimalPoint
        onNumberKeyDown={press}
        onDeleteKeyDown={erase}
        onConfirm={confirm}
      />
    </div>
  );
}
