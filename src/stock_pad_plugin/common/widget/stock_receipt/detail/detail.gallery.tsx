/*
 * Gives the gallery two states of the order detail, drawn from fixed sample data: the status with
 * its notices and basic data, and the tables of goods. The tables share `lines` and the `goods`
 * column. Only the quantities can change, in the state of `TwoTables`; `dispatch` does nothing, so
 * links and the copy button have no effect here.
 */
import { useMemo, useState } from 'preact/compat';
import { type GoodsColumn, GoodsGrid } from '@/common_plugin/widget/goods_grid';
import { KQToast } from '@/qelkitplugins_ui';
import type { GalleryEntry } from '../../../../../../gallery/gallery_entry';
import { ListNotice } from '../list/list_bars';
import { Basic } from './basic';
import { Goods } from './goods';
import { ButtonCell, GoodsCell, lotCodeCell, StepperCell, TextCell } from './goods_cells';
import { Header, LogisticsItem, Notice } from './sections';

interface Line {
  name: string;
  lots: string[];
  done: boolean;
}

/**
 * One line with two lots that is short of stock, and one without lots that is done: between them
 * the cells show both of their looks.
 */
const lines: Line[] = [
  { name: '原味酸奶 8 杯', lots: ['SN2401', 'SN2402'], done: false },
  { name: '苏打饼干', lots: [], done: true },
];
const dispatch = () => Promise.resolve();
const goods: GoodsColumn<Line> = {
  title: '商品',
  fixed: 'left',
  width: 180,
  cell: ({ name, done }) => (
    <GoodsCell name={name} lines={['S800013', '库存单位：组']} hint={done ? null : '库存不足'} />
  ),
};

const materials: GoodsColumn<Line>[] = [
  goods,
  {
    title: '批号',
    width: 120,
    // Gives two entries for the first line and an empty array for the second.
    cell: ({ lots }) => lotCodeCell(lots.map((text) => ({ text, desc: '剩余 3' }))),
  },
  { title: '成本', cell: () => <TextCell text="22.8元" subText="含税" tip="按最近一次采购价计" /> },
];

function TwoTables() {
  const [counts, setCounts] = useState<readonly string[]>(['2', '1']);
  // The cells read `counts` from this closure, so the columns have to be made anew when it
  // changes; otherwise the steppers would go on getting '2' and '1'.
  const products = useMemo(
    (): GoodsColumn<Line>[] => [
      goods,
      {
        title: '完成数量',
        width: 200,
        cell: (line) => {
          // Found by identity, so the grid has to hand back these same objects. A '5' in the
          // second line gives `at` 1, and `with` makes a new array ['2', '5'] of ['2', '1'].
          const at = lines.indexOf(line);
          const change = (value: string) => setCounts((now) => now.with(at, value));
          return <StepperCell value={counts[at] ?? '0'} onChanged={change} />;
        },
      },
      {
        title: '操作',
        width: 120,
        cell: ({ done }) => (
          <ButtonCell
            title="加工完成"
            enabled={!done}
            onPressed={() => KQToast.show(null, done ? '已经完成' : '加工完成')}
          />
        ),
      },
    ],
    [counts],
  );
  return (
    <>
      <Goods title="成品" summary="共 2 种，总数 3">
        <GoodsGrid columns={products} lines={lines} />
      </Goods>
      <Goods title="原料">
        <GoodsGrid columns={materials} lines={lines} />
      </Goods>
      <Goods title="辅料" emptyText="暂无辅料">
        {null}
      </Goods>
    </>
  );
}

export default {
  title: 'StockReceiptDetail',
  states: {
    // The remark has no content, to show the dash that `Basic` puts in its place.
    状态与提示: () => (
      <>
        <ListNotice text="有 2 张单据处理失败，点击查看" dispatch={dispatch} />
        <Header title="待收货" billNo="CK202605010001" dispatch={dispatch} />
        <Notice text="数量与清点表不符，请核对后重新提交" />
        <LogisticsItem
          companyName="城配快运"
          orderNo="KY10023"
          latestTime="2026-05-01 08:30"
          latestStatus="已到达湖滨店"
          dispatch={dispatch}
        />
        <Basic
          items={[
            { title: '制单人', content: '林小满' },
            { title: '备注', isWide: true },
          ]}
        />
      </>
    ),
    两张表格: TwoTables,
  },
} satisfies GalleryEntry;
