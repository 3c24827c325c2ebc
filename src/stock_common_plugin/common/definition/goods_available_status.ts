/** Which goods a picker shows; the values are what the server takes as "only_available". */
export enum GoodsAvailableStatus {
  onlyAvailable = 0,
  all = 1,
}

export const goodsAvailableStatusNames: Record<GoodsAvailableStatus, string> = {
  [GoodsAvailableStatus.onlyAvailable]: '仅可选商品',
  [GoodsAvailableStatus.all]: '全部商品',
};
