import { bool, int, model, snakeKeys, text } from '@/toolkit/model';

/**
 * Someone who sees the tablet, or asks to. Only what says that is needed: a client that cannot be read would see it
 * unnoticed.
 */
export class Client extends model(
  'Client',
  snakeKeys({
    id: int.required,
    /** Whether the engine has let it in. */
    authorized: bool.required,
    /** It moves files and needs no picture of the screen. */
    isFileTransfer: bool.lenient,
    peerId: text.lenient,
  }),
) {}
