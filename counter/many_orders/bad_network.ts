import type { Shop } from './busy_shop';

type Arm = (path: string) => Promise<unknown>;

interface Request {
  path: string;
  params: { idempotent_no?: string } | null;
}

/** Comes before each request. Every other one that books something fails in some way, and some that only ask. */
export function disturb({ counter, books }: Shop, { path, params }: Request, tell: (what: string) => void) {
  if (books.roll(params?.idempotent_no ? 2 : 20) > 0) return;
  const [what, arm] = books.pick<[string, Arm]>([
    ['gets lost', counter.fail],
    ['loses its answer', counter.lose],
    ['is answered late', (late) => counter.delay(late, 20_000)],
    ['is answered too late', (late) => counter.delay(late, 75_000)],
    ['finds the server busy', (busy) => counter.refuse(busy, { code: 500, message: '系统繁忙' })],
    ['finds nobody signed in', (left) => counter.refuse(left, { code: 401, message: '请重新登录' })],
  ]);
  tell(`${path} ${what}`);
  void arm(path);
}
