import { idOrText, model, text } from '@/toolkit/model';

/** Who carries a shipment. The host gives its code as a text. */
export class LogisticsCompany extends model('LogisticsCompany', { name: text, code: idOrText.required }) {}
