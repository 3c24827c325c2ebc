import { bool, int, model, snakeKeys, text } from '@/toolkit/model';

/** Someone who sees the tablet, or asks to. */
export class Client extends model(
  'Client',
  snakeKeys({
    id: int.required,
    /** Whether the engine has let it in. */
    authorized: bool.required,
    /** It moves files and needs no picture of the screen. */
    isFileTransfer: bool.required,
    name: text.required,
    peerId: text.required,
    keyboard: bool.required,
    clipboard: bool.required,
    audio: bool.required,
    file: bool.required,
    restart: bool.required,
    recording: bool.required,
  }),
) {}
