import { useRef, useState } from 'preact/compat';
import { RetailSaleChannel } from '@/common_plugin/service/channel/retail_sale_channel';
import {
  KQButton,
  KQCupertinoPageScaffold,
  KQIcon,
  KQIcons,
  KQNavigationBar,
  KQToast,
  usePress,
} from '@/qelkitplugins_ui';
import { readJson, writeJson } from '@/toolkit/host_link';
import { isObject } from '@/toolkit/model';
import { closePage, type PageArguments, type PageBuilder } from '@/toolkit/page_container';
import style from './sub_order_select.module.css';

/** The print rules that the host hands over; none where there is nothing to read. */
function rulesIn(args: PageArguments | null): unknown[] {
  try {
    const rules = readJson(args?.subOrderConfig as string);
    return Array.isArray(rules) ? rules : [];
  } catch {
    return [];
  }
}

/** Lets a clerk choose which parts of an order are printed again. */
function SubOrderSelect({ args }: { args: PageArguments | null }) {
  const page = useRef<HTMLDivElement>(null);
  const [rules] = useState(() => rulesIn(args));
  /** By their places, in the order in which they were chosen: two rules may have the same title. */
  const [selected, setSelected] = useState<readonly number[]>([]);
  const latest = useRef(selected);
  latest.current = selected;
  const toggle = (place: number) =>
    setSelected((places) =>
      places.includes(place) ? places.filter((other) => other !== place) : [...places, place],
    );
  const print = async () => {
    const anchor = page.current;
    if (selected.length === 0) return KQToast.show(anchor, '请选择补打小票类型');
    const reply = await RetailSaleChannel.reprintSubOrder(writeJson(selected.map((place) => rules[place])));
    if (reply?.isSuccess !== true) return;
    // What was chosen while the host printed is for the next print.
    const left = latest.current.filter((place) => !selected.includes(place));
    if (left.length === 0) closePage(anchor);
    else setSelected(left);
  };
  return (
    <KQCupertinoPageScaffold
      navigationBar={<KQNavigationBar title="补打分单" hasClose />}
      foot={<KQButton title="打印" size="normal" type="fill" width={200} onPressed={print} />}
    >
      <div ref={page} className={style.rules}>
        {rules.map((rule, place) => (
          <Card
            // biome-ignore lint/suspicious/noArrayIndexKey: the rules never change
            key={place}
            rule={isObject(rule) ? rule : {}}
            isSelected={selected.includes(place)}
            onTap={() => toggle(place)}
          />
        ))}
      </div>
    </KQCupertinoPageScaffold>
  );
}

interface CardProps {
  rule: { title?: unknown; desc?: unknown };
  isSelected: boolean;
  onTap: () => void;
}

const Card = ({ rule: { title, desc }, isSelected, onTap }: CardProps) => (
  <button type="button" className={style.rule} aria-pressed={isSelected} {...usePress(onTap)}>
    <strong>{String(title ?? '')}</strong>
    <span>{String(desc ?? '')}</span>
    {isSelected && <KQIcon icon={KQIcons.tick} size={20} className={style.tick} />}
  </button>
);

export const SubOrderSelectPage: PageBuilder = (_, args) => <SubOrderSelect args={args} />;
