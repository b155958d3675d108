import type { AppEventOf } from "../../../../bridge/records/AppEvent";
import { FEATURES } from "../../features/all";
import { openChat } from "../place";
import type { Handlers } from "./handlers";

type PressEvent = AppEventOf<"notification:click"> | AppEventOf<"notification:action">;

/** A key is a kind, a colon and an id. That of a chat is only its id. */
function readKey({ key, conversationId }: PressEvent) {
  const [kind = "", id] = key.split(":");
  if (id !== undefined) return { kind, id };
  return { kind: key || conversationId ? "chat" : "", id: conversationId ?? key };
}

/** What no feature takes opens its chat. */
function takePress(event: PressEvent): void {
  const { conversationId } = event;
  const button = event.type === "notification:action" ? event.action : null;
  const press = { ...readKey(event), conversationId, button };
  if (FEATURES.some((feature) => feature.takePress?.(press))) return;
  if (conversationId && !button) openChat(conversationId);
}

export const pressHandlers: Handlers = {
  "notification:click": takePress,
  "notification:action": takePress,
};
