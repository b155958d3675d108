import { flag, text } from "../http/fields";
import type { Route } from "../http/route";
import { api, form } from "../http/signedIn";
import { followLink, linkOf, linkOwner, previewLink, resetLink } from "../world/friendLinks";
import {
  acceptFriendship,
  askFriendship,
  block,
  dropRequest,
  friendListsOf,
  inviteByMail,
  searchPeople,
  setOnlineAlert,
  unblock,
  unfriend,
} from "../world/friends";
import { findPerson } from "../world/people";
import { onPerson } from "./lookUp";

/** Friends, requests, blocks and friend links. */
export const friends: Route[] = [
  api("GET /friends", ({ world, me }) => friendListsOf(world, me)),
  api("GET /users/search", ({ world, me, query }) => ({
    results: searchPeople(world, me, query.get("q") ?? ""),
  })),
  form("POST /friends/requests", { username: text(40) }, ({ world, me, body }) => ({
    // Without any "@", so that nobody is found by their e-mail address.
    status: askFriendship(world, me, findPerson(world, body.username.trim().replaceAll("@", ""))),
  })),
  api("POST /friends/requests/:userId/accept", (call) => acceptFriendship(...onPerson(call))),
  api("DELETE /friends/requests/:userId", (call) => dropRequest(...onPerson(call))),
  api("DELETE /friends/:userId", (call) => unfriend(...onPerson(call))),
  api("POST /blocks/:userId", (call) => block(...onPerson(call))),
  api("DELETE /blocks/:userId", (call) => unblock(...onPerson(call))),
  form("PUT /friends/:userId/online-alert", { on: flag }, (call) => ({
    mode: setOnlineAlert(...onPerson(call), call.body.on),
  })),
  form("POST /friends/invite", { email: text(320) }, ({ world, me, body }) =>
    inviteByMail(world, me, body.email),
  ),
  api("GET /friends/link", ({ me }) => linkOf(me)),
  api("POST /friends/link/reset", ({ me }) => resetLink(me)),
  api("GET /friends/link/:code", ({ world, me, params }) =>
    previewLink(me, linkOwner(world, me, params.code)),
  ),
  api("POST /friends/link/:code/accept", ({ world, me, params }) =>
    followLink(world, me, linkOwner(world, me, params.code)),
  ),
];
