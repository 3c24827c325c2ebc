import { describe, expect, it } from 'vitest';
import { readJson, writeJson } from './json';

const long = 9007199254740993123n;

describe('JSON without loss', () => {
  it.each<[string, unknown]>([
    ['{"id":9007199254740993123}', { id: long }],
    ['[ -9007199254740993123 , 9007199254740993123]', [-long, long]],
    ['9007199254740993123', long],
    ['{"a":[{"b":9007199254740993123}],"c":null}', { a: [{ b: long }], c: null }],
    // Long, but exact as a number.
    [
      '{"id":9007199254740991,"n":1234567890123456.5,"e":1234567890123456e3}',
      { id: 9007199254740991, n: 1234567890123456.5, e: 1234567890123456e3 },
    ],
    // Long digits inside a text stay a text.
    [
      '{"id":9007199254740993123,"t":"a, 9007199254740993123, b"}',
      { id: long, t: 'a, 9007199254740993123, b' },
    ],
    ['{"t":"{\\"id\\":9007199254740993123}"}', { t: '{"id":9007199254740993123}' }],
    ['{"t":"\\u00009007199254740993","id":9007199254740993123}', { t: '\u00009007199254740993', id: long }],
    // Of duplicate keys the last one wins, on both ways.
    ['{"a":1,"a":9007199254740993123}', { a: long }],
    ['{"a":1,"a":2,"t":"x,9007199254740993123,"}', { a: 2, t: 'x,9007199254740993123,' }],
  ])('reads %s', (text, value) => {
    expect(readJson(text)).toEqual(value);
  });

  it('refuses what is not JSON', () => {
    for (const text of ['', '{', '{"id":9007199254740993123', 'x9007199254740993123'])
      expect(() => readJson(text)).toThrow(SyntaxError);
  });

  it('writes every digit, and null for undefined', () => {
    expect(writeJson({ id: long, a: undefined, b: [undefined, 1] })).toBe(
      '{"id":9007199254740993123,"a":null,"b":[null,1]}',
    );
    expect(writeJson({ a: undefined })).toBe('{"a":null}');
    expect(writeJson(undefined)).toBe('null');
  });
});
