/**
 * Colours shared by goods prices and order amounts; unlisted ones read as `unknown`.
 */
export enum PriceInfoColor {
  unknown = 'unknown',
  normal = 'normal',
  highlighted = 'highlighted',
  success = 'success',
  failed = 'failed',
  warn = 'warn',
}
