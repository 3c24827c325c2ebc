import { any, list, listOf, model, modelOf, record, snakeKeys, text } from '@/toolkit/model';

/** What a tap on a text does: "click_copy" copies it, and says `text`. */
export class Operation extends model('Operation', { text, code: text }) {}

export class NormalInfoButton extends model('NormalInfoButton', {
  title: text,
  event: text,
  /** "align" left puts it right behind the content, "sub_type" show_privacy_info makes it an eye. */
  attributes: record(any),
}) {}

/** A line of an order's detail: a label, and what it names. */
export class NormalInfo extends model(
  'NormalInfo',
  snakeKeys({
    title: text,
    content: text,
    event: text,
    eventDesc: text,
    /** Tells what the line says, such as "buyer_info". */
    key: text,
    buttons: listOf(() => NormalInfoButton),
    /** What stands around a decrypted text, if there are four. */
    contentSplit: list(text.required),
    extraData: record(any),
    operation: modelOf(() => Operation),
  }),
) {}
