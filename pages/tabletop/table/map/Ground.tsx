import { memo, useMemo } from "react";
import type { Scene } from "../../../../bridge/records/tabletop/Scene";
import { THEMES, themeIn } from "../../basics/map/looks";
import { readMap } from "../../basics/map/readMap";
import { shownToPlayers } from "../../rules/builtMap";
import { BuiltLayer } from "./built/BuiltLayer";
import { TerrainLayer } from "./built/TerrainLayer";
import { MapArea } from "./MapArea";

interface Props {
  scene: Scene;
  isGm: boolean;
  /** A game master looks at the map as players see it. */
  asPlayer: boolean;
}

/** What tokens stand on. Drawn again only with the scene itself. */
export const Ground = memo(function Ground({ scene, isGm, asPlayer }: Props) {
  const whole = readMap(scene.built);
  const built = useMemo(
    () => (isGm && asPlayer ? shownToPlayers(whole) : whole),
    [whole, isGm, asPlayer],
  );
  const theme = THEMES[themeIn(scene.theme)];
  const seesAll = isGm && !asPlayer;
  return (
    <>
      <MapArea scene={scene} theme={theme} />
      <BuiltLayer
        built={built}
        grid={scene.grid}
        theme={theme}
        showNotes={seesAll}
        gmMarks={seesAll}
      />
      <TerrainLayer built={built} gmMarks={seesAll} isTold={seesAll || !scene.fog.enabled} />
    </>
  );
});
