const LOT_CODE = /^[\w!@#$%^&*()+:"|?`[\]'./-]+$/;

export const StringUtils = {
  /** Letters, digits and most signs, without blanks. */
  isValidLotCode: (text: string) => LOT_CODE.test(text),
};
