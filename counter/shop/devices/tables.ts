/*
 * Makes up the dining tables of the shop from a short list of areas and serves them grouped by
 * area. Areas and tables are built from the same constant in the same order, which is what makes
 * their area ids agree.
 */
import { records, serverApis } from '../shop';

interface Table {
  id: number;
  code: string;
  areaId: number;
}

const AREAS = { 大厅: ['A', 12], 包间: ['B', 5], 露台: ['C', 4] } as const;

const areas = records('table_areas', () =>
  Object.keys(AREAS).map((name, index) => ({ id: index + 1, name })),
);

/**
 * The second area has ids 201 to 205 with codes B1 to B5. More than 100 tables in an area would
 * run into the ids of the next.
 */
const tables = records<Table>('tables', () =>
  Object.values(AREAS).flatMap(([letter, count], area) =>
    Array.from({ length: count }, (_, index) => ({
      id: (area + 1) * 100 + index + 1,
      code: `${letter}${index + 1}`,
      areaId: area + 1,
    })),
  ),
);

export default serverApis({
  'korvex.retail.shop.global.retail.table.increment.get/1.0.0': () => ({
    table_group_list: areas.rows.map(({ id, name }) => ({
      group_name: name,
      group_id: id,
      table_list: tables.rows
        .filter(({ areaId }) => areaId === id)
        .map((table) => ({
          has_delete: 0,
          table_code: table.code,
          group_name: name,
          group_id: id,
          table_id: table.id,
          table_type: 1,
          status: 0,
        })),
    })),
  }),
});
