/** Whether the shop belongs to a retail chain of the new kind. */
export enum ChainType {
  Default = 'ChainType.Default',
  NewRetailChain = 'ChainType.NewRetailChain',
}
