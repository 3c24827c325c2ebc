/*
 * Lays out the stock edit page once its goods have loaded: specifications and either loss reasons
 * or channel stocks on one side, the number with its keypad on the other, and the submit button at
 * the foot. The same parts serve both tabs, with `isLoss` choosing between them. Taps on the
 * button go out as actions, while typing writes straight into the text controller.
 */
import { LoadedView } from '@/common_plugin/load';
import { decimalsOf } from '@/goods_common_plugin/feature/goods_manager/model/measure_type';
import { KQButton, KQCupertinoPageScaffold, KQStepperView } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { ChannelStocks } from './channel_stocks';
import { LossReasons, Specs } from './choices';
import { GoodsInfo } from './goods_info';
import { ShopStockEditAction, type ShopStockEditState, type ShopStockProps } from './shop_stock_edit_state';
import style from './shop_stock_edit_view.module.css';
import { ShopStockKeyboard } from './shop_stock_keyboard';

export const ShopStockEditView = ({ state, dispatch }: ViewProps<ShopStockEditState>) => (
  <LoadedView of={state.shopGoods} dispatch={dispatch} empty="">
    {(goods) => goods && <Screen state={state} dispatch={dispatch} goods={goods} />}
  </LoadedView>
);

const Screen = (props: ShopStockProps) => (
  <KQCupertinoPageScaffold foot={<Submit {...props} />}>
    <GoodsInfo {...props} />
    <div className={style.halves}>
      <div className={style.choices}>
        <Specs {...props} />
        {props.state.isLoss ? <LossReasons {...props} /> : <ChannelStocks sku={props.state.sku} />}
      </div>
      <Editor {...props} />
    </div>
  </KQCupertinoPageScaffold>
);

/**
 * The button is not disabled for a missing or wrong entry; the submit effect checks that and says
 * why it stops.
 */
const Submit = ({ state, dispatch }: ShopStockProps) => (
  <div className={style.submit}>
    <KQButton
      title={state.isLoss ? '确认报损' : '确定'}
      size="large2x"
      type="fill"
      width={240}
      onPressed={() => dispatch(ShopStockEditAction.submit())}
    />
  </div>
);

function titleOf({ state, goods: { headerConfig } }: ShopStockProps) {
  if (state.isLoss) return '报损数量';
  // Either of the two settings is enough for the narrower title.
  return headerConfig.outerStock || headerConfig.spotStock ? '店内现货库存' : '可售库存';
}

function Editor(props: ShopStockProps) {
  // The stepper and the keypad share this controller, so `onChanged` has nothing left to do. `sku`
  // is undefined when no SKU fits the chosen specifications.
  const { controller, sku } = props.state;
  return (
    <section className={style.editor}>
      <h2>{titleOf(props)}</h2>
      <KQStepperView
        type="Square"
        controller={controller}
        value={controller.text}
        minValue="0"
        maxValue="999999"
        allowEmpty="unknown"
        keyboardEdit={false}
        minInputWidth={104}
        onChanged={() => {}}
      />
      <ShopStockKeyboard controller={controller} precision={decimalsOf(sku?.pricingStrategy)} />
    </section>
  );
}
