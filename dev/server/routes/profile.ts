import { isOneOf, isRecord } from "../../../bridge/checks";
import { AUDIENCES } from "../../../bridge/records/Audience";
import type { BoardSourceTile } from "../../../bridge/records/Board";
import { PREVIEW_CHOICES } from "../../../bridge/records/Profile";
import {
  type Field,
  listOf,
  nullable,
  number,
  oneOf,
  optional,
  recordOf,
  text,
} from "../http/fields";
import type { Route } from "../http/route";
import { api, type Call, form, upload } from "../http/signedIn";
import { profileActivityOf } from "../world/activity";
import { lookAt } from "../world/looks";
import { personById } from "../world/people";
import {
  mutualsOf,
  profileOf,
  setHeader,
  setNickname,
  setPhoto,
  updateProfile,
} from "../world/profiles";
import { onPerson } from "./lookUp";

const TILE_KINDS = ["games", "note", "into", "constellation", "playing"];

const tile: Field<BoardSourceTile> = {
  accepts: (value): value is BoardSourceTile => isRecord(value) && isOneOf(value.kind, TILE_KINDS),
};
const audience = optional(oneOf(...AUDIENCES));

function lookIn({ world, me, params: { userId }, query }: Call<"/:userId">) {
  const person = userId === "me" ? me : personById(world, userId);
  const as = query.get("as");
  return lookAt(me, person, isOneOf(as, PREVIEW_CHOICES) ? as : undefined);
}

/** Profiles, with their pictures. */
export const profile: Route[] = [
  api("GET /users/:userId/profile", (call) => profileOf(call.world, lookIn(call))),
  api("GET /users/:userId/mutuals", (call) => mutualsOf(call.world, lookIn(call))),
  api("GET /users/:userId/activity", (call) => profileActivityOf(call.world, lookIn(call))),
  form(
    "PATCH /users/me/profile",
    {
      displayName: optional(text(64)),
      bio: optional(nullable(text(380))),
      pronouns: optional(nullable(text(80))),
      board: optional(listOf(tile)),
      privacy: optional(recordOf({ board: audience, activity: audience, mutuals: audience })),
      headerFocus: optional(number(0, 100)),
    },
    ({ world, me, body }) => updateProfile(world, me, body),
  ),
  upload("PUT /users/me/avatar", ({ world, me, body }) => setPhoto(world, me, body)),
  api("DELETE /users/me/avatar", ({ world, me }) => setPhoto(world, me, null)),
  upload("PUT /users/me/header", ({ world, me, body }) => setHeader(world, me, body)),
  api("DELETE /users/me/header", ({ world, me }) => setHeader(world, me, null)),
  form("PUT /users/:userId/nickname", { nickname: nullable(text(200)) }, (call) => ({
    nickname: setNickname(...onPerson(call), call.body.nickname),
  })),
];
