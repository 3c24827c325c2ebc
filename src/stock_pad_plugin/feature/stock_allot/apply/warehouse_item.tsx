/*
 * Shows one side of a transfer as a row and, when pressed, opens a popup list to choose another
 * warehouse or shop. The choice closes the popup and goes to the caller through `onChanged`. The
 * row keeps no state of its own, so a new name shows only once the caller passes it back in as
 * `name`.
 */
import { BasicItem } from '@/common_plugin/widget/basic_item';
import { showModalPopup } from '@/qelkitplugins_ui';
import type { WarehouseModel } from '@/stock_common_plugin/feature/warehouse/model/warehouse_model';
import { WarehouseRequestModel } from '@/stock_common_plugin/feature/warehouse/model/warehouse_request_model';
import { WarehouseListWidget } from '@/stock_common_plugin/feature/warehouse/widget/warehouse_list_widget';
import type { Id } from '@/toolkit/model';

interface Props {
  title: string;
  name: string | null;
  id: Id | null;
  /** The other side: nothing moves to where it is. */
  otherId: Id | null;
  isCostPrice?: boolean;
  isGray: boolean;
  /** This store stands there, and no other can. */
  isFixed: boolean;
  onChanged: (warehouse: WarehouseModel) => void;
}

const requestModel = new WarehouseRequestModel({ queryGroup: true, situation: 'stock_allot' });

/** The row with one side of a transfer. */
export function WarehouseItem(props: Props) {
  const { title, name, id, otherId, isCostPrice, isGray, isFixed, onChanged } = props;
  const choose = async (row: Element) => {
    const chosen = await showModalPopup<WarehouseModel>(row, (popup) => (
      <WarehouseListWidget
        requestModel={requestModel}
        selectedWarehouseId={id}
        filtedId={otherId}
        isCostPrice={isCostPrice}
        onSelected={popup.close}
      />
    ));
    // Without a choice there is nothing to hand on, and the caller's warehouse stays as it was.
    if (chosen) onChanged(chosen);
  };
  return (
    <BasicItem
      title={title}
      content={name}
      placeholder="请选择"
      isGray={isGray}
      onPressed={isFixed ? undefined : choose}
    />
  );
}
