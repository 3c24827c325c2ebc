/*
 * Renders one record with its title, serial number, signed quantity, time and clerk. Where goods
 * or clerk info is missing, its place simply stays blank.
 */
import type { DepositRecordItem } from '../model/deposit_record';
import style from './deposit_record.module.css';

export const DepositRecordRow = ({ record }: { record: DepositRecordItem }) => (
  <div className={style.record}>
    <div className={style.texts}>
      <strong>{record.title}</strong>
      <span>{record.serialNo}</span>
    </div>
    <p>
      <strong>{record.operateNumString}</strong> {record.storageGoodsInfo?.unit}
    </p>
    <div className={style.texts}>
      <span>{record.operatedAtDesc}</span>
      <span>操作人：{record.adminInfo?.adminName}</span>
    </div>
  </div>
);
