import type { Server } from "../server";
import type { Chat } from "../world/chats/chat";
import type { Person } from "../world/people";
import { doLater } from "./doLater";

/**
 * Lets somebody answer the calls of a chat, so that whoever is there alone comes to its table. They stay as
 * long as they have company. Once they have a window, it is up to them.
 */
export function pickUp(server: Server, who: Person, chat: Chat): void {
  function answerOrLeave() {
    const call = server.callIn(chat);
    if (server.socketCount(who) > 0) return;
    if (call.parts.get(who)?.state === "ringing") {
      server.answerCall(who, call);
      return server.seatInCall(call, who);
    }
    if (call.soloEndsAt) server.leaveCall(who, call);
  }

  server.listenAs(who, (event) => {
    if (event === "call:updated") doLater(server, 3, answerOrLeave);
  });
}
