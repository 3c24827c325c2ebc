/*
 * Shows the sortable list in two states for the gallery: one long enough to scroll inside a fixed
 * box, and one whose items lift at the first movement. Both keep the order in their own state and
 * hand it to the container, which reports a new order after a drop. The second also prints the
 * places that the report names.
 */
import { useState } from 'preact/compat';
import type { GalleryEntry } from '../../../../../gallery/gallery_entry';
import { DraggableContainer } from './draggable_container';
import { DraggableItem } from './draggable_item';

function Groups({ count }: { count: number }) {
  // The texts serve as keys and ids as well, so they must differ; the numbering from 1 to `count`
  // sees to that.
  const [groups, setGroups] = useState(() =>
    Array.from({ length: count }, (_, index) => `分组 ${index + 1}`),
  );
  return (
    <div style={{ width: 400, height: 320, overflow: 'auto', background: '#fff' }}>
      <DraggableContainer keys={groups} onChanged={setGroups}>
        {groups.map((group) => (
          <DraggableItem
            key={group}
            id={group}
            handle={(lift) => (
              <button type="button" style={{ width: '100%', height: 64, background: '#fff' }} {...lift}>
                {group}
              </button>
            )}
          />
        ))}
      </DraggableContainer>
    </div>
  );
}

function Payments() {
  const [payments, setPayments] = useState(['现金', '微信支付', '支付宝', '储值卡']);
  const [moved, setMoved] = useState('');
  return (
    <>
      <DraggableContainer
        keys={payments}
        onChanged={(keys, from, to) => {
          // The new order has to come back through `keys` and the children, or the dropped item
          // would return to its old place. The places count from 0: a move from the first to the
          // third arrives as 0 and 2, and reads as 1 and 3.
          setPayments(keys);
          setMoved(`第 ${from + 1} 个 → 第 ${to + 1} 个`);
        }}
        liftsAtOnce
      >
        {payments.map((payment) => (
          <DraggableItem
            key={payment}
            id={payment}
            handle={(lift) => (
              <button type="button" style={{ width: 140, height: 48, background: '#fff' }} {...lift}>
                {payment}
              </button>
            )}
          />
        ))}
      </DraggableContainer>
      <output>{moved}</output>
    </>
  );
}

export default {
  title: 'Sorting',
  states: {
    'a long list': () => <Groups count={20} />,
    'lifted by the first movement': () => <Payments />,
  },
} satisfies GalleryEntry;
