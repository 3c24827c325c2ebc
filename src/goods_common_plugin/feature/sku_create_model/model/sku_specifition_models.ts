import { id, listOf, model, snakeKeys, text } from '@/toolkit/model';

/** A value of the default specification. Everything else names it by its `dictId`. */
export class SkuProperties extends model(
  'SkuProperties',
  snakeKeys({ goodsPropertyId: id, lpnId: id, dictId: id, id, propValue: text }),
) {}

/** The specification that new goods get, with the values that there are. */
export class DefaultSpecifitionModel extends model(
  'DefaultSpecifitionModel',
  snakeKeys({
    dictId: id.required,
    propName: text.required,
    skuProperties: listOf(() => SkuProperties).or([]),
  }),
) {}

/** A value that has just been made; `dictId` is its own id. */
export class CreateSpecifitionModel extends model(
  'CreateSpecifitionModel',
  snakeKeys({ dictId: id, propValue: text }),
) {}
