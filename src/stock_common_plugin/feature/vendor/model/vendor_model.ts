import type { Id } from '@/toolkit/model';

/** A vendor to choose. */
export class VendorModel {
  constructor(
    readonly name: string,
    readonly vendorId: Id,
  ) {}

  /** The choice of a filter that leaves none out. */
  static allVendorModel = () => new VendorModel('全部供应商', -999);
}
