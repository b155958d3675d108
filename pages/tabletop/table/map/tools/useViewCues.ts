import { useEffectEvent, useLayoutEffect } from "react";
import type { PanZoom } from "../../../basics/map/panZoom";
import type { MapPoint } from "../../../rules/map";
import type { MapViewInputs } from "../MapViewInputs";

/** Shows the place that the game master wants everybody to see, and tells which one shows. */
export function useViewCues({ focus, onCenter }: MapViewInputs, panZoom: PanZoom): void {
  const look = useEffectEvent(() => focus && panZoom.lookAt(focus));
  const key = focus?.key;
  useLayoutEffect(() => {
    // The same place may be shown again.
    if (key !== undefined) look();
  }, [key]);

  const tell = useEffectEvent((center: () => MapPoint) => onCenter?.(center));
  useLayoutEffect(() => {
    tell(() => {
      const { x, y } = panZoom.center();
      return [x, y];
    });
    return () => tell(() => [0, 0]);
  }, [panZoom]);
}
