import { moment, records } from '../shop';

/** A member of the demo shop; amounts in fen. */
export interface Member {
  id: number;
  name: string;
  phone: string;
  level: string;
  balance: number;
  points: number;
  joinedAt: number;
  countryCode: string;
  remark: string;
  /** By the attribute's id; those that belong to every profile, too. */
  values: Record<number, string>;
  /** The aliases of the benefit cards. */
  cards: string[];
}

type Line = readonly [name: string, phone: string, level: string, balance: number, points: number];

const LINES: readonly Line[] = [
  ['陈静', '13800138000', '金卡会员', 25680, 1260],
  ['王海涛', '13800138001', '普通会员', 0, 85],
  ['李梦瑶', '13800138002', '银卡会员', 9900, 540],
  ['赵国强', '13800138003', '普通会员', 1500, 20],
  ['孙悦', '13800138004', '金卡会员', 88800, 3150],
  ['吴桐', '13800138005', '普通会员', 0, 0],
  ['郑晓雯', '13800138006', '银卡会员', 4250, 410],
  ['何雨', '13800138007', '普通会员', 20000, 130],
];

/** What the first member has told the shop. The others have kept all this to themselves. */
const PROFILE: Partial<Member> = {
  remark: '喜欢无糖酸奶',
  values: {
    3: '2',
    5: '1990-05-06',
    7: '330106',
    101: 'chenjing@example.com',
    102: '3',
    104: '1',
    105: '1、3',
  },
  cards: ['bf7002'],
};

const untold = () => ({ countryCode: '+86', remark: '', values: {}, cards: [] });

export const members = records<Member>('members', () =>
  LINES.map(([name, phone, level, balance, points], index) => ({
    id: 3001 + index,
    name,
    phone,
    level,
    balance,
    points,
    joinedAt: moment(-400 + index * 45, '10:20'),
    ...untold(),
    ...(index === 0 && PROFILE),
  })),
);

export const genderOf = ({ values }: Member) => Number(values[3] ?? 0);

/** Somebody who becomes a member now; what he doesn't say stays empty. */
export const newMember = (member: Pick<Member, 'phone'> & Partial<Member>) =>
  members.add({
    name: '',
    level: '普通会员',
    balance: 0,
    points: 0,
    joinedAt: Date.now(),
    ...untold(),
    ...member,
  });
