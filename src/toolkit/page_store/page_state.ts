import { type FieldTable, type FieldValues, type ModelBase, model, type ParentClass } from '@/toolkit/model';

/**
 * The base class of a page's state, with what the opener may say:
 *
 *     class ShiftState extends pageState('ShiftPage', { shiftWorkId: text.required }) {
 *       shift = shift.initial(this.shiftWorkId);
 *     }
 *     page({ initState: ({ args }) => new ShiftState(args), … })
 *
 * Like a model, it can extend another one. The state's own fields are made once the arguments have been read.
 */
export function pageState<F extends FieldTable, Parent extends ModelBase = ModelBase>(
  name: string,
  fields: F,
  parent?: ParentClass<Parent>,
): new (
  args: object,
) => Parent & FieldValues<F> {
  const Arguments = parent ? model(name, fields, parent) : model(name, fields);
  class PageState extends (Arguments as ReturnType<typeof model>) {
    constructor(args: object) {
      super(Arguments.fromJson(args));
    }
  }
  return PageState as never;
}
