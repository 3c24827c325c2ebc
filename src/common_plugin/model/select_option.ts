import { int, model, text } from '@/toolkit/model';

/** An option of the host's dialogs and pickers. */
export class SelectOption extends model('SelectOption', { id: int.or(0), name: text.or('') }) {}
