import { int, model, snakeKeys, text } from '@/toolkit/model';

/** Why less or something else has come than was sent. */
export class Discrepancy extends model(
  'Discrepancy',
  snakeKeys({ discrepancyType: int, discrepancyTypeStr: text }),
) {}
