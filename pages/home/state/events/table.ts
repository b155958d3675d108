// Hands each event to the features that act on it.
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import type { ToastButtonId } from "../../../../bridge/records/NotificationRequest";
import { nimbro } from "../../../foundation/bridge";
import { FEATURES } from "../../features/all";
import { reloadAll } from "../loads";
import { openFromList, uncoverFrame } from "../place";
import type { Handlers } from "./handlers";

interface PressEvent {
  key: string;
  conversationId: string | null;
  action?: ToastButtonId;
}

/** A key is a kind, a colon and an id; a chat's is only its id. What no feature takes opens its chat. */
function takePress({ key, conversationId, action }: PressEvent): void {
  const [kind = "", id = key] = key.includes(":") ? key.split(":") : [key && "chat"];
  const press = { kind, id, conversationId, button: action ?? null };
  if (FEATURES.some((feature) => feature.takePress?.(press))) return;
  if (!conversationId || action) return;
  uncoverFrame();
  openFromList(conversationId);
}

const OWN: Handlers = {
  connection({ connected }) {
    if (connected) reloadAll();
  },
  "notification:click": takePress,
  "notification:action": takePress,
};

type Listener = (event: AppEvent) => void;

const LISTENERS = new Map<string, Listener[]>();
for (const handlers of [...FEATURES.map(({ events }) => events ?? {}), OWN]) {
  for (const [type, handler] of Object.entries(handlers)) {
    LISTENERS.set(type, [...(LISTENERS.get(type) ?? []), handler as Listener]);
  }
}

export const startEvents = () =>
  nimbro.onEvent((event) => {
    for (const listener of LISTENERS.get(event.type) ?? []) listener(event);
  });
