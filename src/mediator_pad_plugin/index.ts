export { DevicePadService } from './device/device_pad_service';
export { MemberPadService } from './member/member_pad_service';
export { SaleModuleService } from './sale/sale_module_service';
