import { print } from '../host/printer';
import { twin } from '../host/twin';

export default twin('retail_printer_channel', {
  sync_business_print: ({ params }) => {
    print('营业日报', [
      ['报表类型', params.type ?? '-'],
      ['单号', params.billNo ?? '-'],
      ['日期', params.queryDate ?? '-'],
      ...(params.isLoginOut === '1' ? ['已日结'] : []),
    ]);
    return '打印成功';
  },
});
