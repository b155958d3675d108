/*
 * Lists, adds, deletes and plays a campaign's sounds, and switches whispers on and off. A sound to
 * play is named by builtin, which must be one of the ids in BUILTIN_SOUNDS, or by soundId; both
 * are optional, so the fields alone don't demand either.
 */
import { BUILTIN_SOUNDS } from "../../../../pages/tabletop/basics/sound/builtinSounds";
import { flag, id, number, oneOf, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import { personById } from "../../world/people";
import { addSound, deleteSound, playSound, soundsOf, whisper } from "../../world/tabletop/sounds";
import { onCampaign } from "../lookUp";

/** Short sounds for everybody, and whispers. */
export const soundsRoutes: Route[] = [
  api("GET /campfire/campaigns/:id/sounds", (call) => ({
    sounds: soundsOf(...onCampaign(call)),
  })),
  form("POST /campfire/campaigns/:id/sounds", { fileId: id, name: text(40) }, (call) =>
    addSound(...onCampaign(call), call.body),
  ),
  api("DELETE /campfire/sounds/:id", ({ world, me, params }) => deleteSound(world, me, params.id)),
  form(
    "POST /campfire/campaigns/:id/sound",
    {
      builtin: optional(oneOf(...BUILTIN_SOUNDS.map((sound) => sound.id))),
      soundId: optional(id),
      volume: number(0, 1),
    },
    (call) => playSound(...onCampaign(call), call.body),
  ),
  form("POST /campfire/campaigns/:id/whisper", { to: id, on: flag }, (call) => {
    const { to, on } = call.body;
    // The body holds an id, but whisper takes the person. Arguments are worked out from left to
    // right, so the campaign is looked up before the person is.
    whisper(...onCampaign(call), { to: personById(call.world, to), on });
  }),
];
