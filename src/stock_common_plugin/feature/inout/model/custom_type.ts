import { idOrText, model, text } from '@/toolkit/model';

/** A reason of the shop's own why goods come in, go out or are lost. The same id is the same reason. */
export class CustomType extends model('CustomType', { name: text, id: idOrText }) {}
