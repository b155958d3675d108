// How much of a nebula reaches me.
import type { Nebula, NotifyLevel } from "../../../bridge/records/constellations/Nebula";
import type { Detail } from "./details";

export const LEVEL_NAMES: Record<NotifyLevel, string> = {
  all: "All messages",
  mentions: "Only @mentions",
  none: "Nothing",
};

/** The constellation's, unless it has one of its own. */
export const levelOf = ({ notify }: Pick<Nebula, "notify">, { me }: Pick<Detail, "me">) =>
  notify ?? me.notify;

export const isQuiet = ({ mutedUntil }: Pick<Nebula, "mutedUntil">, now = Date.now()): boolean =>
  mutedUntil !== null && Date.parse(mutedUntil) > now;
