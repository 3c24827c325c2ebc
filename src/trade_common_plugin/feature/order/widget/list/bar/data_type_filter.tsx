import { TapButton } from '../../../../../common/widget/tap_button';
import style from './data_type_filter.module.css';

interface Props {
  /** The list shows what the till has sold without network. */
  isOffline: boolean;
  changeDataType: (isOffline: boolean) => unknown;
}

/** Changes between the server's orders and those of the till; it names the others. */
export const KQTradeListDataTypeFilterComponent = ({ isOffline, changeDataType }: Props) => (
  <TapButton className={style.switch} onTap={() => changeDataType(!isOffline)}>
    切换至{isOffline ? '在线订单' : '离线订单'}
  </TapButton>
);
