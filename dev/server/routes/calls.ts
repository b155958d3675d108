import type { CallJoin } from "../../../bridge/records/Call";
import { flag, id, listOf, optional } from "../http/fields";
import type { Route } from "../http/route";
import { api, type Call, form } from "../http/signedIn";
import { activeCallsOf, callFor, type KeptCall, recordOf } from "../world/calls/call";
import {
  addToCall,
  declineCall,
  joinCall,
  leaveCall,
  ringInCall,
  startCall,
  stayInCall,
} from "../world/calls/calls";
import { mediaOf, wayInto } from "../world/calls/room";
import { chatFor } from "../world/chats/chat";
import { conversationOf } from "../world/chats/list";
import { peopleWith } from "./lookUp";

type Asker = Pick<Call, "world" | "me">;

const people = { userIds: listOf(id) };

export const callIn = ({ world, me, params }: Asker & { params: { id: string } }) =>
  callFor(world, me, params.id);

/** The media service may have to start first. So the answer tells of the call as it is by then. */
export async function entering({ world, me }: Asker, enter: () => KeptCall): Promise<CallJoin> {
  const media = await mediaOf(world);
  const call = enter();
  return { ...wayInto(media, call.id, me), call: recordOf(call) };
}

export const calls: Route[] = [
  form(
    "POST /calls",
    { conversationId: id, video: flag, ring: optional(listOf(id)) },
    ({ world, me, body: { conversationId, video, ring } }) =>
      entering({ world, me }, () =>
        startCall(world, me, chatFor(world, me, conversationId), {
          video,
          ring: ring && peopleWith({ world }, ring),
        }),
      ),
  ),
  api("GET /calls/active", ({ world, me }) => ({
    calls: activeCallsOf(world, me).map((call) => ({ call: recordOf(call) })),
  })),
  ...(["answer", "join"] as const).map((verb) =>
    api(`POST /calls/:id/${verb}`, (asked) =>
      entering(asked, () => joinCall(asked.world, asked.me, callIn(asked))),
    ),
  ),
  form("POST /calls/:id/ring", people, (asked) =>
    ringInCall(asked.world, asked.me, callIn(asked), peopleWith(asked, asked.body.userIds)),
  ),
  form("POST /calls/:id/add", people, (asked) => {
    const { world, me, body } = asked;
    const call = callIn(asked);
    const chat = addToCall(world, me, call, peopleWith(asked, body.userIds));
    return { call: recordOf(call), conversation: conversationOf(chat, me) };
  }),
  api("POST /calls/:id/stay", (asked) => stayInCall(asked.world, asked.me, callIn(asked))),
  api("POST /calls/:id/decline", (asked) => declineCall(asked.world, asked.me, callIn(asked))),
  api("POST /calls/:id/leave", (asked) => leaveCall(asked.world, asked.me, callIn(asked))),
];
