/*
 * Shows the demand templates in a modal list and resolves with the one chosen. The list asks for
 * its pages through one shared function, which searches by text and page number and works with a
 * cache that outlives each popup.
 */
import { showModalPush } from '@/common_plugin/widget/ui_kits/modal_push_route';
import { keepsFirstPage } from '@/stock_common_plugin/common/utils/keeps_first_page';
import { ShopLevelCache } from '@/stock_common_plugin/common/utils/shop_level_cache';
import { QelListWidget } from '@/stock_common_plugin/common/widget/qel_list_widget';
import { DemandApplyTemplate } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_template';
import { DemandApplyService } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_service';
import type { Anchor } from '@/toolkit/page_container';

/**
 * Made once for the module, so every opening of the list shares it.
 */
const templateListCache = new ShopLevelCache<readonly DemandApplyTemplate[]>();

const ask = keepsFirstPage(
  templateListCache,
  async (text, pageNo) => {
    const found = await DemandApplyService.templateSearch(text, pageNo);
    // Only page 1 gets the entry for no template; on later pages it would turn up again in the
    // middle of the list.
    return pageNo === 1 ? [DemandApplyTemplate.notChoose, ...found] : found;
  },
  { isRenewed: true },
);

export const DemandApplyTemplatePage = {
  /** Lets the clerk choose a template, or "暂不选择"; null when he leaves it as it is. */
  show: (anchor: Anchor, selected: DemandApplyTemplate) =>
    showModalPush<DemandApplyTemplate>(
      anchor,
      (panel) => <QelListWidget ask={ask} selected={selected} onSelected={panel.close} />,
      // That of the popup which asks.
      { size: { width: 768, height: 560 } },
    ),
};
