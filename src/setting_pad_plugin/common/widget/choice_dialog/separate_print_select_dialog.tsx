/*
 * Asks whether goods go on one summary ticket, on separate tickets or on both, and how separate
 * ones treat several pieces of the same goods. One draft holds all three answers, and each row
 * replaces it with a copy in which one field differs. Finishing hands over the whole draft, also
 * when nothing was changed.
 */
import { useRef, useState } from 'preact/compat';
import { KQCheckCell, KQToast, showGeneralDialog } from '@/qelkitplugins_ui';
import type { Anchor, Layer } from '@/toolkit/page_container';
import { SplitPrintTypeEnum } from '../../definition/print_rule_enums';
import type { SeparatePintData } from '../../utils/separate_print';
import { ChoiceFrame } from './choice_frame';
import style from './separate_print_select_dialog.module.css';

const NOTHING = '请选择分单类型';

/** How sub-tickets are to spread the goods; null when the dialog was left. */
export const showSeparatePrintSelectDialog = (anchor: Anchor, data: SeparatePintData) =>
  showGeneralDialog<SeparatePintData>(
    anchor,
    (dialog) => <SeparatePrintSelectDialog data={data} dialog={dialog} />,
    { label: '分单类型设置' },
  );

/**
 * For three pieces of the same goods, MERGE stands for one ticket and SPLIT for three.
 */
const splitPrintTypes = [
  [SplitPrintTypeEnum.MERGE, '多份合并', '相同商品数量为多份时，打印1张分单小票'],
  [SplitPrintTypeEnum.SPLIT, '多份拆分', '相同商品数量为多份时，一份商品打印1张分单小票'],
] as const;

interface Props {
  data: SeparatePintData;
  dialog: Layer<SeparatePintData>;
}

function SeparatePrintSelectDialog({ data, dialog }: Props) {
  // Unticking 拆分打印 hides the two types but keeps splitPrintType, so ticking it again restores the
  // pick. The field is handed over even then, so it counts only together with splitSelected.
  const [choice, setChoice] = useState(data);
  const box = useRef<HTMLDivElement>(null);
  const { summarySelected, splitSelected, splitPrintType } = choice;
  // Both kinds may be ticked together; only having neither is refused. Then finishing shows a
  // toast and the dialog stays open.
  const isNothing = !summarySelected && !splitSelected;
  return (
    <ChoiceFrame
      title="分单类型设置"
      onClose={() => dialog.close()}
      onFinish={() => (isNothing ? KQToast.show(box.current, NOTHING) : dialog.close(choice))}
    >
      <div ref={box}>
        <KQCheckCell
          style="leftCheckBox"
          title="汇总打印"
          subtitle="指定商品将会打印1张汇总小票"
          isSelected={summarySelected}
          onChanged={(isSelected) => setChoice({ ...choice, summarySelected: isSelected })}
        />
        <KQCheckCell
          style="leftCheckBox"
          title="拆分打印"
          subtitle="指定商品将会分别打印小票"
          isSelected={splitSelected}
          onChanged={(isSelected) => setChoice({ ...choice, splitSelected: isSelected })}
        />
        <div className={style.types}>
          {splitSelected &&
            splitPrintTypes.map(([type, title, subtitle]) => (
              <KQCheckCell
                key={type}
                style="leftRadio"
                title={title}
                subtitle={subtitle}
                isSelected={splitPrintType === type}
                onChanged={() => setChoice({ ...choice, splitPrintType: type })}
              />
            ))}
          {isNothing && <p>{NOTHING}</p>}
        </div>
      </div>
    </ChoiceFrame>
  );
}
