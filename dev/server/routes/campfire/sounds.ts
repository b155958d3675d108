import { BUILTIN_SOUNDS } from "../../../../pages/tabletop/basics/sound/builtinSounds";
import { flag, id, number, oneOf, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import { personById } from "../../world/people";
import { campaignFor } from "../../world/tabletop/campaign";
import { addSound, deleteSound, playSound, soundsOf, whisper } from "../../world/tabletop/sounds";

/** Short sounds for everybody, and whispers. */
export const soundsRoutes: Route[] = [
  api("GET /campfire/campaigns/:id/sounds", ({ world, me, params }) => ({
    sounds: soundsOf(world, me, campaignFor(world, me, params.id)),
  })),
  form(
    "POST /campfire/campaigns/:id/sounds",
    { fileId: id, name: text(40) },
    ({ world, me, params, body }) => addSound(world, me, campaignFor(world, me, params.id), body),
  ),
  api("DELETE /campfire/sounds/:id", ({ world, me, params }) => deleteSound(world, me, params.id)),
  form(
    "POST /campfire/campaigns/:id/sound",
    {
      builtin: optional(oneOf(...BUILTIN_SOUNDS.map((sound) => sound.id))),
      soundId: optional(id),
      volume: number(0, 1),
    },
    ({ world, me, params, body }) => playSound(world, me, campaignFor(world, me, params.id), body),
  ),
  form(
    "POST /campfire/campaigns/:id/whisper",
    { to: id, on: flag },
    ({ world, me, params, body: { to, on } }) =>
      whisper(world, me, campaignFor(world, me, params.id), { to: personById(world, to), on }),
  ),
];
