/*
 * Shows check cells and switch cells in the gallery, each with a short title and with texts long
 * enough to wrap. The two cells of a state share one value, so changing either changes both.
 */
import { useState } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQCheckCell } from './kq_check_cell';
import { KQSwitchCell } from './kq_switch_cell';

/**
 * Repeated three times to make it run over several lines.
 */
const long = '开启后，收银台下单时会先校验库存，库存不足的商品无法加入购物车，直到完成入库为止。'.repeat(3);

function Check({ style }: { style: 'leftRadio' | 'leftCheckBox' }) {
  const [isSelected, select] = useState(true);
  const cell = { style, isSelected, onChanged: select };
  return (
    <>
      <KQCheckCell {...cell} title="按商品分组" />
      <KQCheckCell {...cell} title={long} subtitle={long} />
    </>
  );
}

function Switches({ disabled = false }) {
  const [value, setValue] = useState(true);
  const [taps, setTaps] = useState(0);
  // Both rows raise the same counter, which the second title shows; moving a switch is not meant
  // to count.
  const cell = { disabled, value, onChanged: setValue, onTap: () => setTaps(taps + 1) };
  return (
    <>
      <KQSwitchCell {...cell} title="库存校验" />
      <KQSwitchCell {...cell} title={`点击 ${taps} 次`} subtitle={long} />
    </>
  );
}

export default {
  title: 'Cells',
  states: {
    radio: () => <Check style="leftRadio" />,
    'check box': () => <Check style="leftCheckBox" />,
    switch: () => <Switches />,
    'switch, disabled': () => <Switches disabled />,
  },
} satisfies GalleryEntry;
