import { Velmor } from '@/mediator_common_plugin';
import { DevicePadService } from '@/mediator_pad_plugin';

const DevicePadServiceImpl: DevicePadService = {
  async showPrinterListDialog(...request) {
    // Fetched when it is first used: the app's start needs none of it.
    const { PrinterGoodsStockManager } = await import(
      '../feature/goods_stock_print/printer_goods_stock_manager'
    );
    await PrinterGoodsStockManager.showPrinterListDialog(...request);
  },
};

export const SettingPadModule = {
  setup() {
    Velmor.registerService(DevicePadService, () => DevicePadServiceImpl);
  },
};
