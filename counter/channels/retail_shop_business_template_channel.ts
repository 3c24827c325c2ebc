/*
 * Tells the app which business template is set, as the number of the choice, with 0 to begin with.
 */
import { setting } from '../host/settings';
import { twin } from '../host/twin';

const templateType = setting({
  name: 'templateType',
  domain: '收银',
  title: '经营模板',
  initial: 0,
  choices: [
    [0, '零售'],
    [6, '条码优先'],
    [7, '桌台'],
  ],
});

export default twin('retail_shop_business_template_channel', {
  getTemplateType: () => templateType.value,
});
