import { exactNumber } from '@/common_plugin/utils/number_text';

export const PriceStringUtils = {
  /** An amount in yuan as it was typed, in whole fen; a half counts as one. No text is 0. */
  yuan2Fen: (yuan: string) =>
    exactNumber(yuan || '0')
      .times(100)
      .round(0)
      .toNumber(),
};
