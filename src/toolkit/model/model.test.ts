import { describe, expect, it } from 'vitest';
import { listOf, type ModelType, model, modelOf } from './model';
import { bool, flag, id, int, list, parseInteger, text } from './rules';

class Unit extends model('Unit', { name: text }) {}

class Category extends model('Category', {
  id: id.required,
  title: text.key('category_title'),
  open: flag.key('is_open').or(false),
  sizes: list(int.required).or([]),
  unit: modelOf(() => Unit),
  children: listOf((): ModelType<Category> => Category).or([]),
}) {
  get label() {
    return `${this.title} (${this.children.length})`;
  }
}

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
    expect(json).toMatchObject({ sizes: [1, 2.9], children: [{ category_title: 'Green' }] });
  });

  it('writes every field under its JSON key, absent ones as null', () => {
    expect(new Category({ id: 3 }).toJson()).toEqual({
      id: 3,
      category_title: null,
      is_open: 0,
      sizes: [],
      unit: null,
      children: [],
    });
    expect(Category.fromJson(json).toJson()).toMatchObject({ ...json, sizes: [1, 2], children: [{ id: 2 }] });
  });

  it('gives each object its own lists, and clones without its parts', () => {
    const one = new Category({ id: 1 });
    one.sizes.push(5);
    expect(new Category({ id: 2 }).sizes).toEqual([]);
    const copy = one.clone();
    copy.id = 9;
    expect([one.id, copy.sizes === one.sizes, copy.label]).toEqual([1, true, 'null (0)']);
  });

  it.each([
    [{}, 'Category.id: expected a value, got nothing'],
    [{ id: '7' }, 'Category.id: expected an id, got "7"'],
    [{ id: 1, sizes: ['x'] }, 'Category.sizes[0]: expected an integer, got "x"'],
    [{ id: 1, children: [{ id: 2, unit: 5 }] }, 'Category.unit: expected an object, got number'],
    ['text', 'Category: expected an object, got "text"'],
  ])('names the model and the field of a value of the wrong type: %j', (wrong, message) => {
    expect(() => Category.fromJson(wrong)).toThrow(message);
  });

  it('takes a rule alone, as host replies do', () => {
    expect(bool.or(false).read(null, 'reply')).toBe(false);
    expect(bool.read(undefined, 'reply')).toBeNull();
  });
});

it('an integer in a text keeps its digits, and any other text is none', () => {
  const texts = ['1860000000000000001', '42', '', '4.2', '1e3', ' 42', null];
  expect(texts.map(parseInteger)).toEqual([1860000000000000001n, 42, null, null, null, null, null]);
});
