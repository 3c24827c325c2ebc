import { loads } from '@/common_plugin/load';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import type {
  GoodsProperty,
  TextModels,
} from '@/goods_common_plugin/feature/goods_manager/model/goods_property_model';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';

export const properties = loads('properties', () => GoodsManageService.getAllPropertys());

export class GoodsAttributeEditState {
  properties = properties.initial();
  /** What the values are searched for; null while all are shown. */
  searched: string | null = null;
}

/** The values of an attribute that share a name: they are turned on and off as one. */
export interface TextModelsGroup {
  property: GoodsProperty;
  textName: string | null;
  /** That of the first one. */
  isOn: boolean;
}

export const GoodsAttributeEditAction = actionTypes('GoodsAttributeEditAction', {
  searchProperty: payload<string>(),
  /** Null shows all again. */
  onSearchProperty: payload<string | null>(),
  updatePropertySwitch: payload<TextModelsGroup>(),
});

export const attributeReducers = reducerTable<GoodsAttributeEditState>().on(
  GoodsAttributeEditAction.onSearchProperty,
  (state, searched) => copyWith(state, { searched }),
);

const isOn = ({ textStatus }: TextModels) => textStatus === 1;

export function groupsOf(property: GoodsProperty): TextModelsGroup[] {
  const firsts = new Map<string | null, TextModels>();
  for (const value of property.textModels ?? [])
    if (!firsts.has(value.textName)) firsts.set(value.textName, value);
  return [...firsts.values()].map((first) => ({ property, textName: first.textName, isOn: isOn(first) }));
}

/** The attributes that have a value with this text in its name, with these values alone. */
export const searchProperty = (text: string, all: readonly GoodsProperty[]): GoodsProperty[] =>
  all.flatMap((property) => {
    const textModels =
      property.textModels?.filter(({ textName }) => !!text && textName?.includes(text)) ?? [];
    return textModels.length > 0 ? copyWith(property, { textModels }) : [];
  });

/** All attributes, with another status of the values of one name. */
export const withStatus =
  ({ property, textName }: TextModelsGroup, textStatus: number) =>
  (all: GoodsProperty[]): GoodsProperty[] =>
    all.map((one) =>
      one.id === property.id
        ? copyWith(one, {
            textModels:
              one.textModels?.map((value) =>
                value.textName === textName ? copyWith(value, { textStatus }) : value,
              ) ?? null,
          })
        : one,
    );
