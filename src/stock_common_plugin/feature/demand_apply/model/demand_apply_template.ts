import { model, snakeKeys, text } from '@/toolkit/model';

/** A list of goods that a store orders again and again; its number tells it from others. */
export class DemandApplyTemplate extends model(
  'DemandApplyTemplate',
  snakeKeys({ templateName: text, templateNo: text }),
) {
  /** Stands first among those to choose from. */
  static get notChoose() {
    return new DemandApplyTemplate({ templateName: '暂不选择', templateNo: '' });
  }
}
