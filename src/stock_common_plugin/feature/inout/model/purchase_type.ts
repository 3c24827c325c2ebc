/** Who owns the goods of a vendor until they are sold. */
export enum PurchaseType {
  unknow = -99,
  directSale = 0,
  helpSale = 1,
  jointVenture = 2,
}
