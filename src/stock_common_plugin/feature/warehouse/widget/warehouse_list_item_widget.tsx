/*
 * Draws one warehouse or store as a row: a tag for its kind, then its name. `MatchedText` gets the
 * name together with the search text, but a refused row shows the plain name followed by the
 * reason. The row only displays the refusal; it doesn't stop a click itself.
 */
import { MatchedText } from '@/common_plugin/widget/search_list_widget/search_list_view_widget';
import { type WarehouseModel, WarehouseType } from '../model/warehouse_model';
import style from './warehouse_list_item_widget.module.css';

const kinds: Partial<Record<WarehouseType, string>> = {
  [WarehouseType.STORE]: '门店',
  [WarehouseType.VIRTUAL]: '虚拟仓',
  [WarehouseType.FRONT_WAREHOUSE]: '前置仓',
};

interface Props {
  warehouse: WarehouseModel;
  searchText: string;
  /** Whether it is a franchise store that cannot be chosen now. */
  isRefused: boolean;
}

export const WarehouseListItemWidget = ({ warehouse, searchText, isRefused }: Props) => {
  // A type without an entry in `kinds`, and so a missing one too, gets the tag 仓库.
  const type = warehouse.type ?? WarehouseType.NONE;
  const name = warehouse.name ?? '';
  return (
    <span className={style.row}>
      <span className={style.kind} data-kind={type}>
        {kinds[type] ?? '仓库'}
      </span>
      {isRefused ? (
        <span className={style.refused}>{name} （加盟门店暂不支持成本价调拨）</span>
      ) : (
        <span>
          <MatchedText text={name} match={searchText} />
        </span>
      )}
    </span>
  );
};
