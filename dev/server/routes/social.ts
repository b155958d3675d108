import { flag, id, listOf, optional } from "../http/fields";
import type { Route } from "../http/route";
import { api, form } from "../http/signedIn";
import { shareBirthday, socialOf, startHang, stopHang } from "../world/social";
import { yearOf } from "../world/year";
import { peopleWith } from "./lookUp";

/** Glows, free to hang, birthdays and the year in review. */
export const social: Route[] = [
  api("GET /social", ({ world, me }) => socialOf(world, me)),
  form("POST /social/hang", { userIds: optional(listOf(id)) }, (call) => {
    const { userIds } = call.body;
    return startHang(call.world, call.me, userIds && peopleWith(call, userIds));
  }),
  api("DELETE /social/hang", ({ world, me }) => stopHang(world, me)),
  form("PUT /social/birthday", { share: flag }, ({ world, me, body }) =>
    shareBirthday(world, me, body.share),
  ),
  api("GET /social/year", ({ world, me }) => yearOf(world, me)),
];
