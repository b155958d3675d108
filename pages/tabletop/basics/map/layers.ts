// Changes the layers of a built map, as the server has them.
import { isRecord } from "../../../../bridge/checks";
import type { KeptMap } from "../../../../bridge/records/tabletop/Scene";
import type { MapLayer } from "../../rules/builtMap";
import { omit } from "./pieces";

type KeptLayer = Readonly<Record<string, unknown>>;

const keptLayers = ({ layers }: KeptMap): unknown[] => (Array.isArray(layers) ? layers : []);

const setLayers = (map: KeptMap, layers: unknown[]): KeptMap =>
  layers.length > 0 ? { ...map, layers } : omit(map, "layers");

/** At the end of the list. */
export const withLayer = (map: KeptMap, layer: MapLayer): KeptMap =>
  setLayers(map, [...keptLayers(map), layer]);

/** Removes those for which `change` gives null. */
export const mapLayers = (map: KeptMap, change: (layer: KeptLayer) => KeptLayer | null): KeptMap =>
  setLayers(
    map,
    keptLayers(map).flatMap((layer) => (isRecord(layer) ? (change(layer) ?? []) : [layer])),
  );

/** Leaves alone those of which `isHidden` says nothing. */
export const hideLayers = (map: KeptMap, isHidden: (id: unknown) => boolean | undefined): KeptMap =>
  mapLayers(map, (layer) => {
    const wanted = isHidden(layer.id);
    if (wanted === undefined) return layer;
    return wanted ? { ...layer, hidden: true } : omit(layer, "hidden");
  });
