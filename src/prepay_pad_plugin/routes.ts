/*
 * Maps the paths of the prepay pages to the pages themselves. Each entry imports its module inside
 * a callback, so loading this table does not load the pages, and `pageOf` wraps the exported page
 * for the container.
 */
import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/**
 * The paths are what callers open, so renaming one breaks them. The name taken from each import
 * has to match that module's export.
 */
export const prepayRouters: RouteTable = {
  '//prepay/card_edit': lazyPage(async () => pageOf((await import('./feature/physical_card/physical_card_edit_page/physical_card_edit_page')).PhysicalCardEditPage)),
  '//prepay/template': lazyPage(async () => pageOf((await import('./feature/physical_card/widget/physical_card_template_page')).PhysicalCardTemplatePage)),
  '//prepay/denomination': lazyPage(async () => pageOf((await import('./feature/physical_card/widget/physical_card_denomination_page')).PhysicalCardDenominationPage)),
  '//prepay/physical_card_detail': lazyPage(async () => pageOf((await import('./feature/physical_card/widget/physical_card_detail_page')).PhysicalCardDetailPage)),
  '//prepay/card_physical_card_error': lazyPage(async () => pageOf((await import('./feature/physical_card/widget/physical_card_activated_page')).PhysicalCardActivatedPage)),
};
