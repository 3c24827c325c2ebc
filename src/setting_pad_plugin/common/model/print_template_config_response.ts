/*
 * Holds one print template's fields and derives from them the key that rules use and a display
 * label.
 */
import { id, model, text } from '@/toolkit/model';

const origins: Record<string, string> = { custom: '【自定义】', default: '【默认】', root: '【系统】' };

export class PrintTemplateConfigResponse extends model('PrintTemplateConfigResponse', {
  name: text.required,
  /** 0 for templates that are named by `biz`. */
  id: id.required,
  type: text.required,
  content: text.required,
  biz: text.required,
  height: text.required,
  width: text.required,
  sourceType: text,
}) {
  /** What rules name it by. */
  get key() {
    return this.id > 0 ? String(this.id) : this.biz;
  }
  get getShowName() {
    // Name "A", height "60", width "80" and `default` give "【默认】A（60 * 80）"; an absent or unlisted
    // `sourceType` adds no prefix.
    return `${origins[this.sourceType ?? ''] ?? ''}${this.name}（${this.height} * ${this.width}）`;
  }
}
