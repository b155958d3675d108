/*
 * Gathers the registered kinds of places into the switcher's sources and keeps them current. When
 * any kind reports a change, all of them are listed again; unmounting ends every subscription.
 */
import { useEffect, useState } from "react";
import type { User } from "../../../bridge/records/User";
import { added } from "../features/all";
import type { Source } from "./results";

const KINDS = added("places").map(([, places]) => places);

/**
 * `list` is replaced by its result and `follow` is left out, so a source holds only data.
 */
const sourcesFor = (me: User): Source[] =>
  KINDS.map(({ list, follow, ...kind }) => ({ ...kind, items: list(me) }));

/** All the places to go to, in the order of their groups. */
export function useSources(me: User): Source[] {
  const [sources, setSources] = useState(() => sourcesFor(me));
  useEffect(() => {
    const ends = KINDS.map(({ follow }) => follow(() => setSources(sourcesFor(me))));
    return () => {
      for (const end of ends) end();
    };
  }, [me]);
  return sources;
}
