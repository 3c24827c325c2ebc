/*
 * Supplies the parts that the forms for changing prices are built from: a card with an optional
 * heading, the rows for direction and amount, and the postage card. The rows show the change they
 * are given, and report each edit as a whole new change with one field replaced. The postage card
 * takes its amount from the window and reports just the postage.
 */
import type { ReactNode } from 'preact/compat';
import { BasicRadioItem } from '@/common_plugin/widget/basic_item';
import { InputNumberViewDemoCell } from '@/trade_common_plugin/common/widget/input_number_view_demo_cell';
import type { ChangePriceWindow } from '@/trade_common_plugin/feature/change_price/change_price_service';
import {
  type ChangeType,
  type PriceChange,
  yuanOf,
} from '@/trade_common_plugin/feature/change_price/price_change';
import style from './price_cards.module.css';

export const Card = ({ title, children }: { title?: string; children: ReactNode }) => (
  <section className={style.card}>
    {title && <h3 className={style.title}>{title}</h3>}
    {children}
  </section>
);

/**
 * With satisfies, a value that isn't a ChangeType fails to compile, while the array keeps its
 * literal types.
 */
const types = [
  { title: '减价', value: 'reduce' },
  { title: '加价', value: 'add' },
] satisfies { title: string; value: ChangeType }[];

interface ChangeProps {
  change: PriceChange;
  /** The most that can be typed, in yuan. */
  maxValue: string;
  onChanged: (change: PriceChange) => void;
}

/** Whether something is added or taken off, and how much. */
export const PriceChangeRows = ({ change, maxValue, onChanged }: ChangeProps) => {
  const label = change.changeType === 'add' ? '加价' : '减价';
  // Switching the direction keeps the amount: { changeType: 'reduce', typed: '5' } becomes {
  // changeType: 'add', typed: '5' }. As long as nothing is typed, the field is empty.
  return (
    <>
      <BasicRadioItem
        title="改价方式"
        flexDirection="row"
        items={types}
        selected={change.changeType}
        onChanged={(changeType) => onChanged({ ...change, changeType })}
      />
      <div className={style.amount}>
        <span>{label}</span>
        <InputNumberViewDemoCell
          label={label}
          type="BigWhite"
          value={change.typed ?? ''}
          maxValue={maxValue}
          onChanged={(typed) => onChanged({ ...change, typed })}
        />
      </div>
    </>
  );
};

interface PostageProps {
  window: ChangePriceWindow;
  /**
   * Gets what the number cell reports, with no conversion in between.
   */
  onChanged: (postage: string) => void;
}

export const PostageCard = ({ window, onChanged }: PostageProps) => (
  <Card title="改运费">
    <div className={style.amount}>
      <span>运费</span>
      <InputNumberViewDemoCell
        label="运费"
        type="BigWhite"
        value={yuanOf(window.postage)}
        maxValue="999999"
        onChanged={onChanged}
      />
    </div>
    <p className={style.former}>原运费：￥{yuanOf(window.postage)}</p>
  </Card>
);
