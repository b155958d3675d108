// The constellation that is open. Each piece of its view picks what it shows by itself.
import { createContext, use } from "react";
import type { User } from "../../../bridge/records/User";
import { type Detail, useConstellations } from "./details";
import { openNebula } from "./nebulas/nebulas";
import { memberOf } from "./rights";
import type { SpaceActions } from "./spaceActions";
import { useConstellationsPhase } from "./ways/phase";

export interface Here {
  me: User;
  constellationId: string;
  actions: SpaceActions;
  /** What is known of it, also once it is forgotten: what goes shows that until the end. */
  readonly opened: Detail;
}

export const HereContext = createContext<Here | null>(null);

export function useHere(): Here {
  const here = use(HereContext);
  if (!here) throw new Error("This belongs inside an open constellation");
  return here;
}

/** A pick gives back what lies there: the piece is then drawn again for that alone. */
export function useConstellation<Picked>(pick: (detail: Detail) => Picked): Picked {
  const here = useHere();
  return useConstellations((all) => pick(all.get(here.constellationId)?.detail ?? here.opened));
}

/** The nebula that I was led to, for as long as it isn't known: it may be new, hidden from me, or gone. */
export function useAwaitedNebulaId(): string | null {
  const wanted = useConstellationsPhase((flight) => (flight.hasArrived ? null : flight.nebulaId));
  const isKnown = useConstellation(({ nebulas }) => nebulas.some(({ id }) => id === wanted));
  return isKnown ? null : wanted;
}

/** The nebula that shows, if there is any. */
export function useOpenNebulaId(): string | undefined {
  const wanted = useConstellationsPhase(({ nebulaId }) => nebulaId);
  const isAwaited = useAwaitedNebulaId() !== null;
  const openId = useConstellation((detail) => openNebula(detail, wanted)?.id);
  return isAwaited ? undefined : openId;
}

/** Of a large constellation not everybody is known. */
export const usePerson = (userId: string | null): User | undefined =>
  useConstellation(({ members }) => (userId ? memberOf(members, userId)?.user : undefined));

export const useNebula = (nebulaId: string | undefined) =>
  useConstellation(({ nebulas }) => nebulas.find(({ id }) => id === nebulaId));
