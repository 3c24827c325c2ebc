/*
 * Answers the sale module's service interface by asking the host for the template type over a
 * channel, with an integer required in reply.
 */
import type { SaleModuleService } from '@/mediator_pad_plugin';
import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { int } from '@/toolkit/model';

const channel = hostChannel('retail_shop_business_template_channel', {
  getTemplateType: takes<Record<string, never>>().gives(int.required),
});

export class SaleModuleServiceImpl implements SaleModuleService {
  getTemplateType() {
    return invoke(channel, 'getTemplateType', {});
  }
}
