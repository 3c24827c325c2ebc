import { TakeoutStatusCode } from '@/trade_common_plugin/feature/order/model/list/order_codes';
import { members } from '../member/members';
import { stores } from '../organisation/stores';
import { CENTRAL_WAREHOUSE } from '../organisation/warehouses';
import { dice, moment } from '../shop';
import { type CourierCall, PROCESSING } from './fulfilments';
import type { MadeOrder } from './numbered';
import { soldLine } from './sold_line';

type Part = MadeOrder['fulfilments'][number];

/** There is enough of them for all that is to be sent. */
const PLENTY = [
  '矿泉水 550ml',
  '无糖乌龙茶 500ml',
  '精酿啤酒 330ml',
  '原味瓜子 260g',
  '鸡蛋挂面 1kg',
  '抽纸 10 包',
];
const STREETS = ['文三路 138 号 3 幢 502 室', '古墩路 66 号', '莫干山路 501 号 12 楼', '学院路 9 号 1203 室'];

const WAITING = { delivery: 41, pickup: 6, express: 5 } as const;
const MINUTE = 60_000;

const amountOf = (lines: MadeOrder['lines'], postage = 0) =>
  lines.reduce((sum, { amount }) => sum + amount, postage);

/** An order from the online shop, which was paid at once. */
function ordered(
  at: number,
  buyer: number,
  lines: MadeOrder['lines'],
  fulfilments: Part[],
  more: Partial<MadeOrder> = {},
): MadeOrder {
  const member = members.rows[buyer % members.rows.length];
  const amount = amountOf(lines, more.postage);
  const isBrought = fulfilments.some(({ way }) => way === 'delivery' || way === 'express');
  const { name = '', phone = '' } = member ?? {};
  return {
    at,
    storeId: stores.rows[0]?.id ?? 0,
    clerkId: null,
    memberId: member?.id ?? null,
    lines,
    amount,
    payments: [{ kind: 'sale', at: at + MINUTE, shiftId: null, way: 'wx', amount }],
    fulfilments,
    ...(isBrought && {
      address: { name, phone, district: '西湖区', street: STREETS[buyer % STREETS.length] ?? '' },
    }),
    ...more,
  };
}

const call = (id: number, state: TakeoutStatusCode, at: number): CourierCall => ({
  id,
  at,
  company: '闪达同城',
  state,
  fee: 650,
  ...(state !== TakeoutStatusCode.wait && { courier: { name: '马师傅', phone: '13700030001' } }),
});

const today = (hour: number) => moment(0, `${hour}:30`);

/** Each for something that can happen to an order. */
function stories(): MadeOrder[] {
  const yesterday = (time: string) => moment(-1, time);
  const delivery = { way: 'delivery', doneAt: null, expectedAt: today(18) } as const;
  return [
    // Two packs: the shop's own staff brings the first, and the courier of the second has given up.
    ordered(
      yesterday('20:05'),
      0,
      [soldLine('东北大米 5kg', 1000), soldLine('矿泉水 550ml', 24_000)],
      [
        {
          ...delivery,
          packs: [
            { lines: [0], calls: [] },
            { lines: [1], calls: [call(1, TakeoutStatusCode.cancel, yesterday('20:40'))] },
          ],
        },
      ],
    ),
    // To be made first, of more oranges than there are.
    ordered(
      yesterday('20:10'),
      1,
      [soldLine('鲜榨橙汁 1L', 20_000)],
      [
        {
          ...delivery,
          steps: [{ line: 0, status: PROCESSING.toBegin, clerkId: 5002, at: yesterday('20:12') }],
        },
      ],
    ),
    // A courier will be called for it by itself.
    ordered(
      yesterday('20:15'),
      2,
      [soldLine('原味瓜子 260g', 2000)],
      [{ ...delivery, isUrged: true, autoCallAt: today(17), packs: [{ calls: [] }] }],
    ),
    // From two warehouses, to another address than it was ordered for.
    ordered(
      yesterday('20:20'),
      3,
      [soldLine('红富士苹果', 400), soldLine('抽纸 10 包', 2000)],
      [
        { ...delivery, lines: [0] },
        { way: 'express', doneAt: null, lines: [1], warehouseId: CENTRAL_WAREHOUSE },
      ],
      {
        postage: 500,
        addressChanges: [
          {
            at: yesterday('20:31'),
            bySeller: true,
            name: '赵国强',
            phone: '13800138003',
            district: '拱墅区',
            street: '丽水路 58 号',
          },
        ],
      },
    ),
    // A parcel that is lost on its way.
    ordered(
      yesterday('09:10'),
      4,
      [soldLine('无糖乌龙茶 500ml', 6000)],
      [
        {
          way: 'express',
          doneAt: null,
          warehouseId: CENTRAL_WAREHOUSE,
          packs: [{ calls: [], problem: '包裹超过 24 小时没有新的物流信息' }],
        },
      ],
    ),
    // Its price is still to be agreed upon.
    ordered(moment(-2, '08:40'), 5, [soldLine('压榨花生油 5L', 1000)], [{ ...delivery }], {
      postage: 500,
      payments: [],
    }),
    exchanged(),
  ];
}

/** A towel was brought back for crackers, and the difference paid out. */
function exchanged(): MadeOrder {
  const at = moment(-3, '15:20');
  const towel = soldLine('竹纤维毛巾', 1000);
  const crackers = soldLine('海盐苏打饼干', 1000);
  const order = ordered(
    moment(-3, '11:05'),
    0,
    [towel, soldLine('抽纸 10 包', 1000)],
    [{ way: 'pickup', doneAt: moment(-3, '14:50') }],
  );
  towel.returned = { quantity: 1000, at };
  return {
    ...order,
    payments: [
      ...order.payments,
      { kind: 'refund', at, shiftId: null, way: 'wx', amount: towel.amount - crackers.amount },
    ],
    exchanges: [
      {
        exchangeNo: 'HH0000000001',
        refundId: 'TH0000000001',
        at,
        clerkId: 5002,
        reason: '商品有瑕疵',
        explanation: '毛巾有脱线，顾客换成饼干',
        lines: [
          { ...towel, isBack: true },
          { ...crackers, isBack: false },
        ],
      },
    ],
  };
}

/** The online shop's orders that wait for the clerk, in all the ways that they can go out. */
export function ordersToSend(): MadeOrder[] {
  const roll = dice('orders to send');
  const lineOf = () => soldLine(PLENTY[roll(PLENTY.length)] ?? '', (1 + roll(2)) * 1000);
  const waiting = Object.entries(WAITING).flatMap(([way, count]) =>
    Array.from({ length: count }, (_, index) =>
      ordered(moment(-1, `12:${10 + index}`), roll(8), roll(2) > 0 ? [lineOf(), lineOf()] : [lineOf()], [
        {
          way: way as keyof typeof WAITING,
          doneAt: null,
          ...(way !== 'express' && { expectedAt: today(10 + roll(10)) }),
        },
      ]),
    ),
  );
  return [...stories(), ...waiting];
}
