// The ways into constellations that begin outside them.
import { perSession, sessionStore } from "../../foundation/answers/session";

export interface ConstellationPlace {
  constellationId: string;
  nebulaId: string | null;
}

export const useWaysIn = sessionStore(() => ({
  /** The code of an invite. */
  joinCode: null as string | null,
  /** Where the press on a nebula's notification wants to go. */
  placeToEnter: null as ConstellationPlace | null,
}));

/** Where each nebula that I have heard from lies, by its conversation. */
export const nebulaChats = perSession(() => new Map<string, ConstellationPlace>());
