import { bool, int, list, listOf, model, modelOf, snakeKeys, text } from '@/toolkit/model';
import { bodyRows } from '../body_row/body_row';

export class Attributes extends model('Attributes', snakeKeys({ reasonDesc: text })) {}

/** An operation on the order, at the foot of its detail or in the menu at the top. */
export class DetailButton extends model('DetailButton', {
  title: text,
  event: text,
  disable: bool,
  attributes: modelOf(() => Attributes),
  highlight: bool.or(false),
}) {}

export class Header extends model(
  'Header',
  snakeKeys({
    title: text,
    desc: text,
    needShowStarView: bool.or(true),
    starNum: int,
    outMeal: text,
    tag: text,
    info: text,
    /** What the icon beside `info` copies. */
    copyText: text.key('copy'),
  }),
) {}

export class Body extends model('Body', { sections: list(bodyRows.or([])).or([]) }) {}

/** The detail of an order as the server lays it out: the page only draws it, and sends its events back. */
export class OrderDetail extends model(
  'OrderDetail',
  snakeKeys({
    title: text,
    header: modelOf(() => Header),
    body: modelOf(() => Body).required,
    operations: listOf(() => DetailButton),
    moreOperations: listOf(() => DetailButton),
    /** Opens the buyer's data. */
    encryptStr: text,
    showPrivacyInfoBtn: bool,
    outOrderNo: text,
    orderNo: text,
  }),
) {}
