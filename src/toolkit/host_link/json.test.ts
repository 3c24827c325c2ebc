import { describe, expect, it } from 'vitest';
import { readJson, writeJson } from './json';

const long = 9007199254740993123n;

describe('JSON without loss', () => {
  it.each<[string, unknown]>([
    ['{"id":9007199254740993123}', { id: long }],
    ['[ -9007199254740993123 , 9007199254740993123]', [-long, long]],
    ['9007199254740993123', long],
    ['{"a":[{"b":9007199254740993123}],"c":null}', { a: [{ b: long }], c: null }],
    // Neighbours round to the same number: each still comes out in its own place.
    [
      '{"a" : 9007199254740993123,"time":1715911200000000,"list":[ 9007199254740993124,\n9007199254740993125],"b":-9007199254740993123}',
      { a: long, time: 1715911200000000, list: [long + 1n, long + 2n], b: -long },
    ],
    [
      '{"20":{"id":9007199254740993123},"3":{"id":9007199254740993124}}',
      { 20: { id: long }, 3: { id: long + 1n } },
    ],
    // Long, but exact as a number.
    [
      '{"id":9007199254740991,"n":1234567890123456.5,"e":1234567890123456e3}',
      { id: 9007199254740991, n: 1234567890123456.5, e: 1234567890123456e3 },
    ],
    // A number that is not written as an integer is none, though long ones and their like in texts stand beside it.
    [
      '{"id":9007199254740993123,"n":9007199254740993123.0,"max":1.7976931348623157e308}',
      { id: long, n: Number(long), max: Number.MAX_VALUE },
    ],
    ['{"t":"{\\"n\\":10000000000000000}","n":1e16}', { t: '{"n":10000000000000000}', n: 1e16 }],
    // Long digits inside a text stay a text.
    [
      '{"id":9007199254740993123,"t":"a, 9007199254740993123, b"}',
      { id: long, t: 'a, 9007199254740993123, b' },
    ],
    ['{"t":"{\\"id\\":9007199254740993123}"}', { t: '{"id":9007199254740993123}' }],
    ['{"t":"\\u00009007199254740993","id":9007199254740993123}', { t: '\u00009007199254740993', id: long }],
    // Of duplicate keys the last one wins, on both ways.
    ['{"a":1,"a":9007199254740993123}', { a: long }],
    ['{"a":9007199254740993123,"a":9007199254740993124}', { a: long + 1n }],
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
    expect(writeJson(['"\u00011', 1n, { '\u00012': -long }])).toBe(
      '["\\"\\u00011",1,{"\\u00012":-9007199254740993123}]',
    );
    expect(writeJson({ a: undefined })).toBe('{"a":null}');
    expect(writeJson(undefined)).toBe('null');
  });
});
