/*
 * Shows the carriers of the demo shop and closes with the whole entry of the one tapped, under
 * `extra_company`, where the page that asked finds its code and name.
 */
import { carriers } from '../shop/stock/logistics';
import { NativeModal } from '../view/native_modal';
import style from '../view/native_modal.module.css';
import { nativePage } from './native_page';

export default nativePage('//trade/logistic_company', ({ close }) => (
  <NativeModal title="选择物流公司" close={close}>
    <ul className={style.rows}>
      {carriers.map((company) => (
        <li key={company.code}>
          <button type="button" onClick={() => close({ extra_company: company })}>
            {company.name}
          </button>
        </li>
      ))}
    </ul>
  </NativeModal>
));
