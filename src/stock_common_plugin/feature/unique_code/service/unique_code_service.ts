import { PaginatorResponse } from '@/common_plugin/model/paginator';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { readJson, writeJson } from '@/toolkit/host_link';
import { type Id, isObject } from '@/toolkit/model';
import { CustomJsonSerialize } from '../../../common/model/custom_json_serialize';
import { UniqueCodeInfo, type UniqueCodeState } from '../model/unique_code_info';

export interface UniqueCodeQueryRequest {
  skuIds?: Id[];
  pageNo?: number;
  pageSize?: number;
  warehouseId?: Id | null;
  state?: UniqueCodeState;
  /** The number, or a part of it. */
  serialNo?: string | null;
}

/** The server names the serial numbers that it refuses as the keys of an object. */
export function throwNamingSerialNos(thrown: unknown): never {
  const error = ServiceError.error(thrown);
  try {
    const refused = readJson(error.message);
    if (isObject(refused)) error.message = Object.keys(refused).join(',');
  } catch {
    // It is a sentence for the clerk.
  }
  throw error;
}

export const UniqueCodeService = {
  /** Whether a new number may be added to a SKU. */
  serialNoCheck: (sku_id: Id, serialNo: string): Promise<boolean> =>
    callServer(
      'korvex.retail.stock.biz.stocklot.api/1.0.0/check',
      { check_type: 1, serial_nos: writeJson([serialNo]), sku_id },
      (result) => result === true,
    ).catch(throwNamingSerialNos),

  queryUniqueCode: ({ skuIds, pageSize, pageNo, warehouseId, state, serialNo }: UniqueCodeQueryRequest) =>
    callServer(
      'korvex.retail.stock.biz.stocklot.api/1.0.0/search',
      {
        sku_ids: CustomJsonSerialize.toListJsonString(skuIds ?? null),
        page_size: pageSize,
        page_no: pageNo,
        warehouse_id: warehouseId,
        state,
        serial_no: serialNo,
      },
      (result) => PaginatorResponse.fromJson(result, (item) => UniqueCodeInfo.fromJson(item)),
    ),
};
