/*
 * Shows the report filters in the gallery, each in a small component that holds its value. What a
 * filter reports goes into that state and is shown again, by the filter itself or in an `output`
 * beside it, so one can see when a change is passed on.
 */
import { useState } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { QelInputScanWidget } from './qel_input_scan_widget/qel_input_scan_widget';
import { QelItemFilter } from './qel_item_filter';
import { DatePeriod } from './qel_period_picker/date_period';
import { QelPeriodPicker } from './qel_period_picker/qel_period_picker';

/**
 * The output shows what was last reported. After a switch to custom it keeps the former days until
 * new ones are chosen.
 */
function Period() {
  const [period, setPeriod] = useState(new DatePeriod('yesterday'));
  return (
    <>
      <QelPeriodPicker
        datePeriod={period}
        periods={['today', 'yesterday', 'last7Day', 'last30Day', 'custom']}
        maximumDate={new Date()}
        onPeriodChanged={setPeriod}
      />
      <output>
        {period.startTimeStr} – {period.endTimeStr}
      </output>
    </>
  );
}

/**
 * The values are the positions 0, 1 and 2. The first is falsy, which tells whether the filter
 * keeps it apart from null, its "全部".
 */
const items = ['质量问题', '过期报损', '运输破损'].map((text, value) => ({ text, value }));

/**
 * Null shows the title, and 1 shows "过期报损". Choosing "全部" sets the state back to null.
 */
function Reason({ initial }: { initial: number | null }) {
  const [value, setValue] = useState(initial);
  return <QelItemFilter title="全部报损原因" value={value} items={items} onChanged={setValue} />;
}

/**
 * Typed and scanned text end up in the same state. Typed text appears once submitted, a scan as
 * soon as it has been cut.
 */
function Goods() {
  const [text, setText] = useState('');
  return (
    <>
      <div style={{ width: 180 }}>
        <QelInputScanWidget hintText="请输入商品名称/条码" onSubmit={setText} onScanResult={setText} />
      </div>
      <output>{text}</output>
    </>
  );
}

export default {
  title: 'Filters of reports',
  states: {
    'a period': () => <Period />,
    'one of a few, or all': () => <Reason initial={null} />,
    'one is chosen': () => <Reason initial={1} />,
    'goods, typed or scanned': () => <Goods />,
  },
} satisfies GalleryEntry;
