/*
 * Checks that actions are told apart by the identity of their type, while the printed name, which
 * two enumerations may share, serves only for reading.
 */
import { expect, it } from 'vitest';
import { actionTypes, payload } from './index';

const OrderAction = actionTypes('OrderAction', { refresh: payload(), select: payload<number>() });
const Namesake = actionTypes('OrderAction', { refresh: payload(), select: payload<number>() });

it('an action carries its payload, and its type prints as "Enumeration.member"', () => {
  const action = OrderAction.select(7);
  expect(action.payload).toBe(7);
  expect(`${action.type}`).toBe('OrderAction.select');
  expect(action.type.name).toBe('OrderAction.select');
});

it('an action knows its type and its enumeration from others of the same name', () => {
  const action = OrderAction.refresh();
  expect(action.type === OrderAction.refresh).toBe(true);
  expect(action.type === Namesake.refresh).toBe(false);
  expect(action instanceof OrderAction).toBe(true);
  expect(action instanceof Namesake).toBe(false);
  // `OrderAction` itself has no `type` field, so like the plain object it yields undefined, which
  // isn't among the member types.
  expect([null, undefined, 'text', {}, OrderAction].filter((other) => other instanceof OrderAction)).toEqual(
    [],
  );
});
