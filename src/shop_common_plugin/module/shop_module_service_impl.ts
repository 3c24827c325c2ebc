/*
 * Passes a yes-or-no question about the shop on to the host app.
 */
import type { ShopModuleService } from '@/mediator_common_plugin';
import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { bool } from '@/toolkit/model';

/**
 * The method takes no arguments, hence the empty object sent below.
 */
const channel = hostChannel('ShopModuleService', {
  hqNoClosedOrg: takes<Record<string, never>>().gives(bool),
});

export class ShopModuleServiceImpl implements ShopModuleService {
  hqNoClosedOrg() {
    return invoke(channel, 'hqNoClosedOrg', {});
  }
}
