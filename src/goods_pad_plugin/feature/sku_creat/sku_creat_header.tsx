/*
 * Draws the card with the fields that hold for the whole goods: barcode, name, group, way of
 * counting and pictures. The text rows are handed their models from the form, while the other
 * changes go out as actions through `dispatch`. Price and stock are shown here just while the form
 * has no specifications, since each `SkuCreatItem` brings its own.
 */
import { BasicImgUploadItem, BasicItem, BasicRadioItem } from '@/common_plugin/widget/basic_item';
import { infoModels, stockInfo, type Valuation } from './info_model';
import { InputTextRow, PriceOrStockRow } from './input_rows';
import { type FormProps, SkuCreatAction } from './sku_creat_state';
import style from './sku_creat_view.module.css';

/**
 * The value is the unit itself: choosing 计重 dispatches 'kg', and `stockInfo` gets the same text
 * for the stock row.
 */
const valuations: { title: string; value: Valuation }[] = [
  { title: '计数', value: '件' },
  { title: '计重', value: 'kg' },
];

/** What all specifications of a goods have in common. */
export function SkuCreatHeader({ form, dispatch }: FormProps) {
  const { barcode, name, selectedGroup, valuation, price, stock, pictures } = form;
  // Both rows are built ahead because `isBarcodeFirst` decides their order. Their keys let Preact
  // move a row with its input when the order changes, instead of building it anew. Submitting an
  // empty barcode looks nothing up.
  const barcodeRow = (
    <InputTextRow
      key="barcode"
      model={barcode}
      info={infoModels.barcode}
      onSubmitted={() => barcode.value && dispatch(SkuCreatAction.getGoodsInfoFromBarCode(barcode.value))}
    />
  );
  const nameRow = <InputTextRow key="name" model={name} info={infoModels.name} />;
  return (
    <section className={style.card}>
      {form.isBarcodeFirst ? [barcodeRow, nameRow] : [nameRow, barcodeRow]}
      <div className={style.line}>
        <BasicItem
          title="分组"
          content={selectedGroup?.name}
          placeholder="请选择"
          onPressed={() => dispatch(SkuCreatAction.chooseGroup())}
        />
        <BasicRadioItem
          title="计价方式"
          items={valuations}
          selected={valuation}
          flexDirection="row"
          isGray={!!form.goodsInfoModel}
          onChanged={(value) => dispatch(SkuCreatAction.changeValueType(value))}
        />
      </div>
      {form.specifications.length === 0 && (
        <div className={style.line}>
          <PriceOrStockRow model={price} info={infoModels.price} dispatch={dispatch} />
          <PriceOrStockRow model={stock} info={stockInfo(valuation)} dispatch={dispatch} />
        </div>
      )}
      <BasicImgUploadItem
        title="商品图片"
        content="长按可拖拽排序"
        maxCount={15}
        attachmentPhotos={pictures.map(({ url }) => url ?? '')}
        onChanged={(urls) => dispatch(SkuCreatAction.changePictures(urls))}
      />
    </section>
  );
}
