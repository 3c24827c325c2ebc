/*
 * Answers which name and photos belong to a barcode, from the listed goods or else from a fixed
 * list.
 */
import { upload } from '../../host/photos';
import { type Params, serverApis } from '../shop';
import { barcodeOf, listedGoods } from '../stock/goods';
import { spus } from '../stock/spus';
import { photosOf } from './goods_form_json';

/**
 * Runs while the module loads, so the photos are uploaded before the first request.
 */
const photo = (name: string) => upload(`/device_file/storage/emulated/0/DCIM/Camera/${name}.svg`);

/** Goods that the shop doesn't sell yet. */
export const standardGoods = [
  { barcode: barcodeOf(900001), name: '高山乌龙茶', photos: [photo('tea'), photo('carton')] },
  { barcode: barcodeOf(900002), name: '货架标签纸', photos: [photo('shelf')] },
];

/** What is known of a barcode; null when nothing is. */
function whatIs({ sku_no }: Params) {
  // The shop's own goods are asked first, so their name and photos win over a standard entry with
  // the same barcode.
  const sold = listedGoods().find(({ barcode }) => barcode === sku_no);
  const spu = sold && spus.get(sold.spuId);
  if (spu) return { sku_no, name: spu.name, photo_url_list: photosOf(spu) };
  const known = standardGoods.find(({ barcode }) => barcode === sku_no);
  return known ? { sku_no, name: known.name, photo_url_list: known.photos } : null;
}

export default serverApis({ 'korvex.ph.sku.query.skuNo/1.0.0': whatIs });
