/*
 * Models a section of labelled texts in an order's detail, each with an optional tap operation as
 * normal lines have.
 */
import { listOf, model, modelOf, snakeKeys, text } from '@/toolkit/model';
import { Operation } from './normal_info';

export class SingleOrderInfo extends model('SingleOrderInfo', {
  title: text,
  content: text,
  operation: modelOf(() => Operation),
}) {}

/** Numbers and times of an order. */
export class OrderInfo extends model('OrderInfo', snakeKeys({ orderInfos: listOf(() => SingleOrderInfo) })) {}
