/*
 * Holds the store's applications to its supplier, with their status and payment codes.
 * `firstApplications` gives only what sets each example apart; the records builder adds numbers,
 * dates and defaults. Other code finds an application by its bill number through `applicationOf`.
 */
import { dateText, type Id, moment, records, refuse } from '../shop';
import { goods } from './goods';

/** How far an application is, as the server numbers it. */
export const APPLICATION_STATUS = {
  /** By the partner who runs the store. */
  inReview: 1,
  toSend: 2,
  closed: 5,
  finished: 6,
  saved: 11,
  onTheWay: 14,
  reviewed: 15,
  inCentralReview: 20,
  waiting: 22,
} as const;

/**
 * Kept apart from the application status: an application can be on the way although its payment
 * failed.
 */
export const PAYMENT = { unpaid: 0, paying: 1, paid: 2, failed: 3 } as const;

export interface ApplicationLine {
  skuId: Id;
  /** In thousandths of the stock unit. */
  quantity: number;
  /**
   * Null for the stock unit. It doesn't change how `quantity` is counted: one box of 24 is stored
   * as 24,000 with 箱 here.
   */
  orderUnit?: string | null;
  remark?: string | null;
}

/** What this store has asked its supplier for. It moves no stock: what is delivered does. */
export interface Application {
  id: number;
  billNo: string;
  status: number;
  paymentStatus: number;
  createdAt: number;
  businessTime: number;
  /** The day on which the store wants its goods. */
  arrival: string | null;
  /** 1 is the cost price, 2 one that is set for the application. */
  priceType: number;
  templateNo: string | null;
  remark: string | null;
  refusedReason?: string | null;
  lines: ApplicationLine[];
}

/**
 * Pads to four digits, so 7 gives YH0007; an id above 9999 simply makes a longer number.
 */
export const applicationNoOf = (id: number) => `YH${String(id).padStart(4, '0')}`;

const DAY = 86_400_000;

/**
 * The position in this list becomes the id and the bill number, so inserting an entry renumbers
 * those after it. The tests count on YH0001 and YH0009.
 */
function firstApplications(): Partial<Application>[] {
  const { inReview, toSend, closed, finished, saved, onTheWay, reviewed, inCentralReview, waiting } =
    APPLICATION_STATUS;
  const [apples, water, beer] = [0, 14, 17].map((place) => goods.rows[place]?.id ?? 0) as [Id, Id, Id];
  const boxes = (count: number) => ({ skuId: water, quantity: count * 24_000, orderUnit: '箱' });
  // `ago` gives this same array to the six applications that name no lines of their own.
  const some = [boxes(1), { skuId: beer, quantity: 12_000, orderUnit: null }];
  const plain = goods.rows.filter(({ kept, isDeleted }) => kept === 'plain' && !isDeleted);
  const gone = goods.rows.filter(({ isDeleted }) => isDeleted);
  // `more` is spread last, so an entry can replace the shared lines.
  const ago = (days: number, status: number, more: Partial<Application> = {}) => ({
    status,
    createdAt: moment(-days, '09:00'),
    lines: some,
    ...more,
  });
  // The ninth application is long on purpose of its slice: up to 119 plain goods, then the deleted
  // ones, after one box of water.
  return [
    ago(1, inReview, { lines: [boxes(2), { skuId: apples, quantity: 5000, orderUnit: null }] }),
    ago(1, saved, { lines: [boxes(1)] }),
    ago(2, reviewed),
    ago(3, inCentralReview),
    ago(4, waiting, { paymentStatus: PAYMENT.paid }),
    ago(5, toSend, { paymentStatus: PAYMENT.paid }),
    ago(6, onTheWay, { paymentStatus: PAYMENT.failed }),
    ago(7, closed, { priceType: 1, refusedReason: '本周已送过货' }),
    ago(30, finished, {
      remark: '上月备货',
      templateNo: 'YHMB005',
      lines: [
        boxes(1),
        ...[...plain.slice(18, 137), ...gone].map(({ id }) => ({
          skuId: id,
          quantity: 6000,
          orderUnit: null,
        })),
      ],
    }),
  ];
}

/**
 * The entry is spread over the defaults, so what it sets itself wins, such as price type 1 for the
 * closed one. The business time falls one day after creation and the arrival two days after.
 */
export const applications = records<Application>('applications', () =>
  firstApplications().map(
    (application, index) =>
      ({
        id: index + 1,
        billNo: applicationNoOf(index + 1),
        paymentStatus: PAYMENT.unpaid,
        businessTime: (application.createdAt ?? 0) + DAY,
        arrival: dateText((application.createdAt ?? 0) + 2 * DAY),
        priceType: 2,
        templateNo: null,
        remark: null,
        ...application,
      }) as Application,
  ),
);

/**
 * An unknown number is refused with a 404, so callers needn't check for a missing application.
 */
export const applicationOf = (billNo: string) =>
  applications.rows.find((one) => one.billNo === billNo) ?? refuse(404, `没有找到申请单 ${billNo}`);
