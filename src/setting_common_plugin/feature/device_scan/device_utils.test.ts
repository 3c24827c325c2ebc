/*
 * Runs splitKeyAndCode over sample codes: separated pairs, a lone number, JSON, a web address, and
 * a printer name that has no reader. An empty text stands for a part that was not found, whereas
 * JSON that is cut off must throw.
 */
import { expect, it } from 'vitest';
import { DeviceUtils } from './device_utils';

it.each([
  ['飞鹅云 58mm', '2225:k1', 'k1', '2225'],
  ['飞鹅云 58mm', 'a:b:c', '', ''],
  ['飞鹅云 58mm', 'a-b', '', 'a-b'],
  ['映美云 80mm', 'a-b', 'b', 'a'],
  ['芯烨云打印机', 'XP1', 'XP1', 'XP1'],
  ['365云 58mm', '{"deviceNo":"d","key":"k"}', 'k', 'd'],
  ['易联云 80mm', '{"machineCode":"m","msign":"s"}', 's', 'm'],
  ['易联云 80mm', '{"machineCode":"m"}', '', 'm'],
  ['易联云 80mm', 'https://a.example', '', ''],
  ['EPSON', 'a:b', '', ''],
])('%s: %s holds the key "%s" and the number "%s"', (name, scanned, key, code) => {
  expect(DeviceUtils.splitKeyAndCode(name, scanned)).toMatchObject({ key, code });
});

it('fails for a code that is cut off', () => {
  expect(() => DeviceUtils.splitKeyAndCode('易联云 58mm', '{"machineCode":')).toThrow();
});
