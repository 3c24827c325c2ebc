/*
 * Shows the rows of a form together, once to fill in and once with `isGray`. `Form` holds all
 * values in one state: each row gets its value from there and reports a change through `change`,
 * which draws the form again. Nothing is kept outside the component.
 */
import { useState } from 'preact/compat';
import { copyWith } from '@/toolkit/page_store';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { BasicImgUploadItem, BasicInputItem, BasicItem, BasicRadioItem, BasicTimeItem } from '.';

const reasons = ['盘亏出库', '领用出库', '外卖渠道退货后又在门店按原价处理掉的临期商品出库'];

/**
 * The casts widen the types: from a bare null, `change` would accept nothing but null for the
 * reason or the time.
 */
const first = {
  reason: null as string | null,
  way: 'all',
  time: null as number | null,
  photos: [] as string[],
  remark: '',
};

function Form({ isGray }: { isGray?: boolean }) {
  const [form, setForm] = useState(first);
  // Builds on the latest state rather than on the drawn one, so two changes before the next
  // drawing both stay.
  const change = (fields: Partial<typeof first>) => setForm((now) => copyWith(now, fields));
  // Stands in for a picker by stepping through the reasons. With none chosen `indexOf` gives -1,
  // so the first tap takes index 0; after index 2 comes 3 % 3, which is 0 again.
  const next = () => change({ reason: reasons[(reasons.indexOf(form.reason ?? '') + 1) % reasons.length] });
  return (
    <>
      <BasicItem
        title="出库原因"
        content={form.reason}
        placeholder="请选择出库原因"
        isGray={isGray}
        onPressed={next}
      />
      <BasicItem title="出库门店" content="滨江店" />
      <BasicRadioItem
        title="盘点方式"
        items={[
          { title: '全部盘点', subtitle: '未盘点的商品库存会变成 0', value: 'all' },
          { title: '部分盘点', value: 'some' },
        ]}
        selected={form.way}
        isGray={isGray}
        onChanged={(way) => change({ way })}
      />
      <BasicTimeItem
        title="出库日期"
        mode="date"
        value={form.time}
        isGray={isGray}
        onChanged={(time) => change({ time })}
      />
      <BasicImgUploadItem
        title="出库凭证"
        content="支持 png、jpg、jpeg 文件"
        attachmentPhotos={form.photos}
        onChanged={(photos) => change({ photos })}
      />
      <BasicInputItem
        title="备注"
        placeholder="200个字以内(选填)"
        maxLines={3}
        lengthLimit={200}
        content={form.remark}
        onChanged={(remark) => change({ remark })}
      />
    </>
  );
}

export default {
  title: 'Rows of a form',
  states: {
    'to fill in': () => <Form />,
    'not to be changed': () => <Form isGray />,
  },
} satisfies GalleryEntry;
