/** The kit's icons by name; pages and settings may also hold the bare code points. */
export const KQIcons = {
  clear: 0xe63b,
  selected: 0xe6b7,
  success: 0xe6b8,
  failure: 0xe6b9,
  information: 0xe6bb,
  tick: 0xe6c2,
  scan: 0xe70c,
  right: 0xe710,
  down: 0xe711,
  up: 0xe712,
  back: 0xe714,
  bin: 0xe724,
  editStock: 0xe725,
  close: 0xe72d,
  dragHandle: 0xe72e,
  search: 0xe734,
  addRound: 0xe736,
  add: 0xe737,
  sortUp: 0xe738,
  rotate: 0xe73f,
  filter: 0xe742,
  sortDown: 0xe745,
  hint: 0xe746,
} as const;

export type KQIconCode = (typeof KQIcons)[keyof typeof KQIcons];
