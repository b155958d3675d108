import type { Call } from "../../../bridge/records/Call";
import type { Conversation } from "../../../bridge/records/Conversation";
import { joinedCount, joinedOfAll } from "./rules";
import { useCalls } from "./store";

function lineOf(call: Call, kind: Conversation["kind"]): string {
  if (call.status === "ringing" && joinedCount(call) < 2) return "Calling…";
  return kind === "group" ? `In call · ${joinedOfAll(call)}` : "In call";
}

/** What a list of chats says of the call that runs in one of them, if any does. */
export const useCallLine = ({ id, kind }: Conversation) =>
  useCalls(({ active }) => {
    const call = active.get(id);
    return call && lineOf(call, kind);
  });
