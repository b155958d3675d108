/*
 * Lists, adds, changes and removes the pictures of a constellation, and tells where a single one
 * comes from. Adding differs from the rest: the request body is the picture itself, so what is
 * said about it travels in the query and is checked by hand instead of by a form. The info route
 * names an emoji without its constellation and leaves the finding to originFor.
 */
import { isOneOf } from "../../../../bridge/checks";
import { EMOJI_KINDS } from "../../../../bridge/records/constellations/Constellation";
import { flag, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form, upload } from "../../http/signedIn";
import {
  addPicture,
  changePicture,
  listingFor,
  originFor,
  removePicture,
} from "../../world/constellations/emoji";
import { invalid } from "../../world/refusal";
import { constellationIn, onConstellation } from "./constellation";

/**
 * Holds for both ways in: the upload compares the length itself, the PATCH form gives the limit to
 * its text field.
 */
const NAME_MAX = 60;

/** The emoji and stickers of a constellation. */
export const emoji: Route[] = [
  api("GET /constellations/:id/emoji", (call) => listingFor(...onConstellation(call))),
  upload("POST /constellations/:id/emoji", (call) => {
    const { world, me, query, body } = call;
    // A missing name becomes an empty one, but a missing kind stays null and is refused below.
    const [kind, name = ""] = [query.get("kind"), query.get("name") ?? ""];
    if (!isOneOf(kind, EMOJI_KINDS) || name.length > NAME_MAX)
      throw invalid("That can't be added.");
    // Only an exact "0" turns this off; a missing value, "1" or "false" all count as true.
    const about = { kind, name, outside: query.get("outside") !== "0" };
    return { emoji: addPicture(world, me, constellationIn(call), about, body) };
  }),
  form(
    "PATCH /constellations/:id/emoji/:emojiId",
    { name: optional(text(NAME_MAX)), outside: optional(flag) },
    (call) => changePicture(...onConstellation(call), call.params.emojiId, call.body),
  ),
  api("DELETE /constellations/:id/emoji/:emojiId", (call) =>
    removePicture(...onConstellation(call), call.params.emojiId),
  ),
  api("GET /emoji/:id/info", ({ world, me, params }) => originFor(world, me, params.id)),
];
