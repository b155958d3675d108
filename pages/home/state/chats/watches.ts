// What the list of chats tells the host and the server by itself.
import type { Conversation } from "../../../../bridge/records/Conversation";
import { useConversations } from "../../../chat/basics/conversations";
import { isClosed } from "../../../chat/basics/mute";
import { badgeImage } from "../../../desktop/basics/pictures";
import { nimbro } from "../../../foundation/bridge";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { usePlace } from "../place";
import { reopenChat } from "./actions";
import { unreadTotal } from "./list";

interface Store {
  subscribe(listener: () => void): () => void;
}

/** Calls `onChange` at once, and whenever a change of one of the stores has changed the value. */
function watch<Value>(stores: Store[], read: () => Value, onChange: (value: Value) => void) {
  let last = read();
  onChange(last);
  const stops = stores.map((store) =>
    store.subscribe(() => {
      const value = read();
      if (value === last) return;
      last = value;
      onChange(value);
    }),
  );
  return () => {
    for (const stop of stops) stop();
  };
}

/** The count on the taskbar or the dock. */
const showBadge = (total: number) =>
  nimbro.notifications.badge(total, total > 0 ? badgeImage(total) : null);

/** It follows the clock too: mutes run out. */
export function startBadge(): () => void {
  const stop = watch(
    [useConversations, useMinuteClock],
    () => unreadTotal(useConversations.getState(), Date.now()),
    showBadge,
  );
  return () => {
    stop();
    showBadge(0);
  };
}

function openButClosed(): Conversation | null {
  const { openChatId } = usePlace.getState();
  const chat = openChatId && useConversations.getState().byId.get(openChatId);
  return chat && isClosed(chat) ? chat : null;
}

/** Opening a closed chat, by whatever way, brings it back into the list. */
export function startReopening(): () => void {
  let lastClosing: Conversation["closedAt"];
  return watch([useConversations, usePlace], openButClosed, (chat) => {
    // After a refusal it counts as closed once more.
    if (!chat || chat.closedAt === lastClosing) return;
    lastClosing = chat.closedAt;
    void reopenChat(chat.id);
  });
}
