import type { Call, MediaJoin } from "../../../bridge/records/Call";
import { flag, id } from "../http/fields";
import type { Route } from "../http/route";
import { api, fixed, form } from "../http/signedIn";
import { conversationOf } from "../world/chats/list";
import type { Person } from "../world/people";
import { chatIn } from "./lookUp";

/** Where a media server listens on a developer's machine. This server does not bring one. */
export const ROOM: MediaJoin = { url: "ws://127.0.0.1:7880", token: "development" };

/** A call with nobody else in it. It goes by the id of its chat, so there is nothing to remember. */
function loneCall(me: Person, chatId: string, video = false): Call {
  const now = new Date().toISOString();
  return {
    id: chatId,
    conversationId: chatId,
    callerId: me.id,
    video,
    status: "ongoing",
    createdAt: now,
    answeredAt: now,
    endedAt: null,
    members: [{ userId: me.id, state: "joined", ringingUntil: null }],
  };
}

const entering = (verb: "answer" | "join") =>
  api(`POST /calls/:chatId/${verb}`, ({ me, params }) => ({
    ...ROOM,
    call: loneCall(me, params.chatId),
  }));

/** Plain records: no call is kept, and nobody is rung. */
export const calls: Route[] = [
  form("POST /calls", { conversationId: id, video: flag }, ({ me, body }) => ({
    ...ROOM,
    call: loneCall(me, body.conversationId, body.video),
  })),
  entering("answer"),
  entering("join"),
  api("POST /calls/:chatId/add", (asked) => ({
    call: loneCall(asked.me, asked.params.chatId),
    conversation: conversationOf(chatIn(asked), asked.me),
  })),
  ...fixed({
    "GET /calls/active": { calls: [] },
    "POST /calls/:id/ring": {},
    "POST /calls/:id/stay": {},
    "POST /calls/:id/decline": {},
    "POST /calls/:id/leave": {},
  }),
];
