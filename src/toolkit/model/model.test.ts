/*
 * Reads JSON into models, writes them back and copies them, and compares the results with what the
 * field rules should give. `Unit`, `Category` and the shared `json` serve the basic cases, while
 * those about inheritance, accessors, copying or key styles declare classes of their own. Further
 * down, a table runs single rules without a model, and the last two cases check new ids and
 * integers held in texts. Two cases read the same `json`, so reading must leave it unchanged.
 */
import { describe, expect, it, vi } from 'vitest';
import { newId } from '../new_id';
import { codeOf } from './code_of';
import { eitherKeys, snakeKeys } from './keys';
import { listOf, type ModelType, model, modelOf, shownListOf } from './model';
import { bool, id, idOrText, int, intOrText, list, number, parseInteger, text, toBool } from './rules';

class Unit extends model('Unit', { name: text }) {}

/**
 * `Unit` and `Category` are named inside functions, so they are looked up when a value is read;
 * `Category` does not exist yet while its own base class is being made.
 */
class Category extends model('Category', {
  id: id.required,
  title: text.key('category_title'),
  open: toBool.key('is_open'),
  sizes: list(int.required).or([]),
  unit: modelOf(() => Unit),
  children: listOf((): ModelType<Category> => Category).or([]),
}) {
  get label() {
    return `${this.title} (${this.children.length})`;
  }
}

/**
 * The id lies beyond 2^53, so it must be a `bigint` to keep its last digits. The 1 and the 2.9 are
 * there to be changed by reading: into true and into 2.
 */
const json = {
  id: 9007199254740993123n,
  category_title: 'Tea',
  is_open: 1,
  sizes: [1, 2.9],
  unit: { name: 'box' },
  children: [{ id: 2, category_title: 'Green' }],
};

describe('a model', () => {
  it('reads typed fields, nested models and its own kind', () => {
    const tea = Category.fromJson(json);
    expect(tea).toBeInstanceOf(Category);
    expect(tea).toMatchObject({ id: 9007199254740993123n, open: true, sizes: [1, 2], label: 'Tea (1)' });
    expect(tea.unit?.name).toBe('box');
    expect(tea.children[0]).toMatchObject({ id: 2, title: 'Green', open: false, unit: null, children: [] });
    // Reading 2.9 as 2 makes the list rule copy `sizes` before it puts the new entry in, so the
    // list in the JSON still holds 2.9.
    expect(json).toMatchObject({ sizes: [1, 2.9], children: [{ category_title: 'Green' }] });
  });

  it('writes fields under their JSON keys, absent ones only when asked for', () => {
    const box = new Category({ id: 3, unit: new Unit() });
    expect(box.toJson()).toEqual({ id: 3, is_open: 0, sizes: [], unit: {}, children: [] });
    // `nulls` is handed down to nested models, which is why the name of the empty unit turns up as
    // null, too.
    const all = { id: 3, category_title: null, is_open: 0, sizes: [], unit: { name: null }, children: [] };
    expect(box.toJson({ nulls: true })).toEqual(all);
    expect(Category.fromJson(json).toJson()).toMatchObject({ ...json, sizes: [1, 2], children: [{ id: 2 }] });
  });

  it('gives each object its own lists', () => {
    // `or([])` hands out a slice for each object. Were the list shared through the prototype, the
    // 5 would show up in the next category.
    new Category({ id: 1 }).sizes.push(5);
    expect(new Category({ id: 2 }).sizes).toEqual([]);
  });

  it('extends another with its fields and functions', () => {
    // The new rule for `title` replaces the parent's together with its key. It is read from
    // "title", so the 'B' under "category_title" goes unused.
    class Shelf extends model('Shelf', { title: text.required, place: text }, Category) {
      /**
       * With `fromJson` this runs before any field is read, and sees the null that stands on the
       * prototype.
       */
      chosen = this.unit;
      override toJson() {
        return { ...super.toJson(), shelf: true };
      }
    }
    class Drawer extends model('Drawer', { depth: int }, Shelf) {}
    const drawer = Drawer.fromJson({ id: 1, title: 'A', place: 'left', depth: 2, category_title: 'B' });
    expect(drawer).toBeInstanceOf(Category);
    expect(drawer.label).toBe('A (0)');
    expect(drawer.toJson()).toMatchObject({ id: 1, title: 'A', place: 'left', depth: 2, shelf: true });
    expect(new Drawer({ id: 4, depth: 1 })).toMatchObject({ id: 4, depth: 1, open: false });
    // The message names the class being read, though the rule comes from `Shelf`.
    expect(() => Drawer.fromJson({ id: 1 })).toThrow('Drawer.title: expected a value');
  });

  it('lets a class work out a field, and writes what it gives', () => {
    class Order extends model('Order', { count: int.or(0).required, codes: list(text.required).or([]) }) {
      /**
       * Only declared, as a real class field would be set up after the base constructor and wipe
       * the count that the setter has just stored.
       */
      declare private _count?: number;
      override get count(): number {
        return this.codes.length || (this._count ?? 0);
      }
      override set count(count: number) {
        this._count = count;
      }
    }
    expect(Order.fromJson({ count: 5 }).toJson()).toEqual({ count: 5, codes: [] });
    // The copy takes over `_count` as 5, but the getter prefers the number of codes, so 1 is
    // written.
    expect(new Order({ count: 5, codes: ['a'] }).copy().toJson()).toEqual({ count: 1, codes: ['a'] });
    expect(new Order().count).toBe(0);
    // `required` overrules `or(0)` in reading; the 0 remains the start value of a new order, as
    // the line above shows.
    expect(() => Order.fromJson({})).toThrow('Order.count: expected a value');
  });

  it('copies all that it holds, of the same classes', () => {
    class Line extends model('Line', { units: listOf(() => Unit).or([]) }) {
      chosen: Unit | null = null;
      since = new Date(5);
      marks = new Map([['a', new Set([1])]]);
    }
    const line = new Line({ units: [new Unit({ name: 'box' })] });
    line.chosen = line.units[0] as Unit;
    const copy = line.copy();
    expect(copy).toEqual(line);
    expect(copy).toBeInstanceOf(Line);
    // The unit is reached twice, through `units` and through `chosen`, and must become one new
    // object, not two.
    expect(copy.chosen).toBe(copy.units[0]);
    (copy.units[0] as Unit).name = 'bag';
    copy.marks.get('a')?.add(2);
    expect([line.chosen.name, line.marks.get('a')?.size]).toEqual(['box', 1]);
  });

  it('takes its JSON keys from the names of its fields, in the style of the server or in both', () => {
    class Stock extends model('Stock', snakeKeys({ skuId: id, name: text.key('title') })) {}
    expect(Stock.fromJson({ sku_id: 1, skuId: 2, title: 'a' }).toJson()).toEqual({ sku_id: 1, title: 'a' });
    class Box extends model('Box', eitherKeys({ unitId: id, name: text })) {}
    expect(Box.fromJson({ unit_id: 1 }).toJson()).toEqual({ unitId: 1 });
    expect(Box.fromJson({ unit_id: 1, unitId: 2 }).unitId).toBe(2);
    // The first key is the one written, so the order of the wrappers counts: here "sku_id" comes
    // first and "skuId" is the fallback.
    class Lot extends model('Lot', eitherKeys(snakeKeys({ skuId: id.required }))) {}
    expect(Lot.fromJson({ skuId: 3 }).toJson()).toEqual({ sku_id: 3 });
  });

  // A nested model starts the path anew: the wrong unit of a child is reported as `Category.unit`,
  // without its place in `children`.
  it.each([
    [{}, 'Category.id: expected a value, got nothing'],
    [{ id: '7' }, 'Category.id: expected an id, got "7"'],
    [{ id: 1, sizes: ['x'] }, 'Category.sizes[0]: expected an integer, got "x"'],
    [{ id: 1, children: [{ id: 2, unit: 5 }] }, 'Category.unit: expected an object, got number'],
    ['text', 'Category: expected an object, got "text"'],
  ])('names the model and the field of a value of the wrong type: %j', (wrong, message) => {
    expect(() => Category.fromJson(wrong)).toThrow(message);
  });

  it('leaves out of a list that is shown what cannot be read, and reports it once', async () => {
    const heard = vi.fn();
    process.on('unhandledRejection', heard);
    const Stores = model('Stores', { items: shownListOf(() => Category) });
    const { items } = Stores.fromJson({ items: [{ id: 1 }, { id: 'x' }, null, { id: 4 }] });
    expect(items.map((item) => item.id)).toEqual([1, 4]);
    // The report is a promise rejected without a handler, which is heard only after the read has
    // returned. Two entries fail here, but just the first failure is reported.
    await vi.waitFor(() => expect(heard).toHaveBeenCalled());
    expect(heard.mock.calls.map(([{ message }]) => message)).toEqual([
      'Category.id: expected an id, got "x"',
    ]);

    expect(Stores.fromJson({ items: null }).items).toEqual([]);
    expect(() => Stores.fromJson({ items: [{ id: 'x' }, {}] })).toThrow('got "x"');
    expect(() => Stores.fromJson({ items: {} })).toThrow('Stores.items: expected a list');
    process.off('unhandledRejection', heard);
  });

  it('takes a rule alone, as host replies do', () => {
    expect(bool.or(false).read(null, 'reply')).toBe(false);
    expect(bool.read(undefined, 'reply')).toBeNull();
    expect([text.lenient.read(5, 'logo'), int.or(0).lenient.read('-', 'sum')]).toEqual([null, 0]);
  });
});

/**
 * A numeric enumeration also holds its names by their codes. Those must not count as codes, so
 * 'order' fails below.
 */
enum Kind {
  unknow = -99,
  order = 0,
  stock = 2,
}
enum Word {
  sale = 'on_sale',
}

const wrong = expect.any(TypeError);

// Each row gives a rule, the values to read and, in the same order, the results. A fallback covers
// unlisted codes of the right type alone: with `Kind.unknow`, 5 reads as -99, while '2' is an
// error.
it.each([
  ['codeOf', codeOf(Kind), [0, 2, -99, null, 1, '2', 'order'], [0, 2, -99, null, wrong, wrong, wrong]],
  ['codeOf, another member', codeOf(Kind, Kind.unknow), [2, 5, null, '2'], [2, -99, null, wrong]],
  ['codeOf, null', codeOf(Word, null), ['on_sale', 'sale', 1], ['on_sale', null, wrong]],
  ['idOrText', idOrText, ['7', 7.9, '1860000000000000001', null], [7, 7, 1860000000000000001n, null]],
  ['intOrText', intOrText, ['7', 7.9, 'abc', null], [7, 7, wrong, null]],
  ['idOrText, no id', idOrText, ['', 'abc', '1.5', true], [wrong, wrong, wrong, wrong]],
  ['toBool', toBool, [true, 1, false, 0, 2, '1', 'true', null], [true, true, ...Array(6).fill(false)]],
  ['int', int, [2n ** 64n, -1.9, '1'], [2 ** 64, -1, wrong]],
  ['number', number, [2n ** 64n, -1.9, '1'], [2 ** 64, -1.9, wrong]],
])('%s reads what a reply can hold', (_, rule, values, read) => {
  const results = values.map((value) => {
    try {
      return rule.read(value, 'it');
    } catch (error) {
      // A thrown error becomes a result in its place, so that one row can mix values that read
      // with values that fail.
      return error;
    }
  });
  expect(results).toEqual(read);
});

it('makes ids of its own, each another UUID', () => {
  const ids = Array.from({ length: 50 }, newId);
  expect(new Set(ids).size).toBe(50);
  for (const one of ids)
    expect(one).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
});

it('an integer in a text keeps its digits, and any other text is none', () => {
  const texts = ['1860000000000000001', '42', '', '4.2', '1e3', ' 42', null];
  expect(texts.map(parseInteger)).toEqual([1860000000000000001n, 42, null, null, null, null, null]);
});
