// A small look at a screen in a voice nebula, for who does not talk there.
import { randomUUID } from "node:crypto";
import type { PreviewPass } from "../../../../bridge/records/constellations/Voice";
import type { MediaServer } from "../../../media/MediaServer";
import { tokenFor } from "../../../media/token";
import { activeCallIn, voiceOf } from "../calls/call";
import { seatFor } from "../calls/room";
import type { Person } from "../people";
import { conflict, forbidden, invalid } from "../refusal";
import type { World } from "../world";
import type { Constellation, KeptNebula } from "./constellation";
import { isTimedOut } from "./rights";

const LASTS_MS = 60_000;

export function previewFor(
  world: World,
  me: Person,
  constellation: Constellation,
  nebula: KeptNebula,
  { url }: MediaServer,
): PreviewPass {
  if (nebula.kind !== "voice") throw invalid("That isn't a voice nebula.");
  if (isTimedOut(constellation, me)) throw forbidden("You're timed out for now.");
  const call = activeCallIn(world, nebula.id);
  if (!call || !voiceOf(world, nebula).live)
    throw conflict("Nobody shares a screen there anymore.");
  // Under a name of its own: with hers, she would leave the room on another computer.
  const seat = { ...seatFor(me, call.id), identity: randomUUID() };
  const token = tokenFor({ ...seat, hidden: true, onlyListens: true });
  return { url, token, lastsMs: LASTS_MS };
}
