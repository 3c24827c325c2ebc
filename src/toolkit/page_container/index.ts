export type { Anchor, Layer, LayerKind, LayerOptions, LayerView } from './layer';
export { LayerStack } from './layer_stack';
export { appLayers, Layers, layersOf, openLayer } from './layers';
export type { PageArguments, PageBuilder, RouteTable } from './route';
