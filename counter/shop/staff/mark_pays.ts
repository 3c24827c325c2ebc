import { records } from '../shop';

/** What payments are marked as that the till doesn't take itself. */
export const markPays = records('mark_pays', () =>
  ['外卖平台代收', '企业团购', '员工餐', '样品试用'].map((name, index) => ({ id: 9101 + index, name })),
);
