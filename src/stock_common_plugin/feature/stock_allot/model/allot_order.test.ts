import { expect, it } from 'vitest';
import { AllotCheckConfig } from './allot_enum';
import { AllotOrder } from './allot_order';

it('is shown, and reviewed, though its sums or switches come in other types', () => {
  const ext_info = '{"itemsNum":"3","itemsCount":2000,"totalActualOutAmount":"2000","allotCheckSwitch":1}';
  expect(AllotOrder.fromJson({ ext_info })).toMatchObject({
    ...{ itemsNum: '0', itemsCount: '2', itemsOutCount: '-' },
    allotCheckConfig: AllotCheckConfig.checkByStore,
  });
});
