import { useRef, useState } from 'preact/compat';
import { showPopover } from '@/common_plugin/widget/ui_kits/popover/show_popover';
import { KQNavigationBar, KQToast } from '@/qelkitplugins_ui';
import type { Id } from '@/toolkit/model';
import { toggled } from '@/toolkit/toggled';
import { TapButton } from '@/trade_common_plugin/common/widget/tap_button';
import style from './change_relation_modal_widget.module.css';

/** Somebody for whom the member buys, such as his mother. */
export interface RelationPerson {
  relationPersonId: Id;
  relationAppellation: string | null;
}

interface Props {
  persons: readonly RelationPerson[];
  /** The ids of those who are marked already; they stay. */
  marked: readonly Id[];
}

/** Lets the clerk mark for whom an order is, beside its row. Null when he has left, else those who are new. */
export const showRelations = (row: Element, { persons, marked }: Props) =>
  showPopover<Id[]>(
    row,
    (popover) => <ChangeRelationModalWidget persons={persons} marked={marked} onDone={popover.close} />,
    {
      width: 350,
      height: 210,
      arrowWidth: 21,
      arrowHeight: 11,
      // At the right, where the row has its buttons.
      arrowDxOffset: row.clientWidth / 2 - 40,
      barrierColor: 'transparent',
    },
  );

function ChangeRelationModalWidget({ persons, marked, onDone }: Props & { onDone: (chosen?: Id[]) => void }) {
  const list = useRef<HTMLDivElement>(null);
  const [chosen, choose] = useState<ReadonlySet<Id>>(new Set());
  const isMarked = (id: Id) => marked.some((one) => String(one) === String(id));
  const toggle = (button: Element, id: Id) => {
    if (isMarked(id)) return KQToast.show(button, '已打标的不支持取消选中');
    choose(toggled(chosen, id));
  };
  const finish = () => {
    if (chosen.size === 0) return KQToast.show(list.current, '至少新选择1个关系人');
    onDone([...chosen]);
  };
  return (
    <>
      <KQNavigationBar
        title="标记关系人"
        isBig={false}
        leadingItems={[{ text: '取消', onPressed: () => onDone() }]}
        trailingItems={[{ text: '确定', onPressed: finish }]}
      />
      <div ref={list} className={style.persons}>
        {persons.map(({ relationPersonId: id, relationAppellation }) => (
          <TapButton
            key={String(id)}
            className={isMarked(id) || chosen.has(id) ? style.chosen : undefined}
            onTap={(button) => toggle(button, id)}
          >
            {relationAppellation}
          </TapButton>
        ))}
      </div>
    </>
  );
}
