import { ChatDock } from "../dialogs/ChatDock";
import { ConfirmLeave } from "../dialogs/ConfirmLeave";
import { chatShortcuts } from "../shortcuts/chatShortcuts";
import { Chats } from "../sidebar/Chats";
import { refreshConversations } from "../state/chats/load";
import { startBadge, startReopening } from "../state/chats/watches";
import { chatHandlers } from "../state/events/chats";
import { chatPlaces } from "../switcher/chatPlaces";
import type { Feature } from "./feature";

/** The list of my chats, and the news in them. */
export const chats: Feature = {
  starts: [startBadge, startReopening],
  frequentLoads: [refreshConversations],
  events: chatHandlers,

  layers: { chatDock: ChatDock, leaveGroup: ConfirmLeave },
  sidebar: { chats: Chats },
  places: { chats: chatPlaces },
  shortcuts: chatShortcuts,
};
