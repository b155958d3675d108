// Tells the staff what happens, and never what was written.
import { MOD_LOG_FILTERS } from "../../../../../pages/constellations/administration/basics/nightWatch/choices";
import type { World } from "../../world";
import type { Constellation, KeptNebula } from "../constellation";
import type { Happening } from "../happenings";
import { mayEnter } from "../rights";
import { placeOf, sayIn, settingsOf } from "./kept";

/** The switch that an action goes by. Changed settings have none. */
function subjectOf(action: string) {
  if (action === "joined" || action === "left") return "joins";
  if (action === "message_edited") return "messages";
  const filter = MOD_LOG_FILTERS.find(({ actions }) => actions.some((each) => each === action));
  switch (filter?.id) {
    case "deleted":
      return "messages";
    case "roles":
      return "roles";
    case "settings":
      return null;
    default:
      return "moderation";
  }
}

/** "Message deleted in #general: Bo, by Ada". A nebula that not all of them see is not named. */
function lineFor(
  constellation: Constellation,
  log: KeptNebula,
  { action, actor, target, nebula }: Happening,
): string {
  const words = action.replaceAll("_", " ");
  const isKnown =
    nebula && [...log.chat.seats.keys()].every((each) => mayEnter(constellation, nebula, each));
  return [
    words.charAt(0).toUpperCase() + words.slice(1),
    isKnown && ` in #${nebula.name}`,
    target && `: ${target.displayName}`,
    actor && `, by ${actor.displayName}`,
  ]
    .filter(Boolean)
    .join("");
}

export function writeDown(world: World, constellation: Constellation, happening: Happening): void {
  const settings = settingsOf(world, constellation, "logging");
  const subject = subjectOf(happening.action);
  const log = settings && placeOf(constellation, settings);
  if (log && subject && settings[subject])
    sayIn(world, constellation, log, { body: lineFor(constellation, log, happening) });
}
