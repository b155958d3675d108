import { useEffect, useState } from "react";
import type { TokenBar } from "../../../../../bridge/records/tabletop/Token";
import type { HitEffect } from "../../../basics/cues";
import type { MapViewInputs } from "../MapViewInputs";
import { type Blow, blowOf } from "./blows";

type Inputs = Pick<MapViewInputs, "hits" | "prevBars" | "tokens" | "scene">;

interface Shown {
  /** The bars that tokens show until a blow lands, by their ids. */
  heldBars: ReadonlyMap<string, (TokenBar | null)[]>;
  /** On this scene. */
  blows: readonly Blow[];
}

interface Played {
  /** Those that were looked at, also where there was nothing to play. */
  hits: readonly HitEffect[];
  sceneId: string;
  /** On this scene. */
  blows: Blow[];
}

/** The attacks to play, each once, also for those who leave a scene and come back to it. */
export function useHits(inputs: Inputs): Shown {
  const { hits, scene } = inputs;
  const [played, setPlayed] = useState<Played>({ hits: [], sceneId: scene.id, blows: [] });
  // Set while drawing: no frame shows what a blow does before it has landed.
  if (played.hits !== hits || played.sceneId !== scene.id) {
    const isHere = ({ id }: Blow) =>
      played.sceneId === scene.id && hits.some((effect) => effect.id === id);
    const fresh = hits.filter((effect) => !played.hits.includes(effect));
    const blows = fresh.flatMap((effect) => blowOf(effect, inputs) ?? []);
    setPlayed({
      hits,
      sceneId: scene.id,
      blows: [...played.blows.filter(isHere), ...blows],
    });
  }

  const [landedUntil, setLandedUntil] = useState(0);
  const flying = played.blows.flatMap(({ hit, held }) =>
    held && held.until > landedUntil ? { ...held, tokenId: hit.targetTokenId } : [],
  );
  const next = Math.min(...flying.map(({ until }) => until));
  useEffect(() => {
    if (next === Infinity) return;
    const timer = setTimeout(() => setLandedUntil(next), next - performance.now());
    return () => clearTimeout(timer);
  }, [next]);

  return {
    // Of two on one token, the first that lands shows first.
    heldBars: new Map(flying.toReversed().map(({ tokenId, bars }) => [tokenId, bars])),
    blows: played.blows,
  };
}
