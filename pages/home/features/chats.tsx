import { ConfirmLeave } from "../dialogs/ConfirmLeave";
import { Chats } from "../sidebar/Chats";
import { refreshConversations } from "../state/chats/load";
import { startBadge, startReopening } from "../state/chats/watches";
import { chatHandlers } from "../state/events/chats";
import { chatPlaces } from "../switcher/chatPlaces";
import type { Feature } from "./feature";

export const chats: Feature = {
  start() {
    const ends = [startBadge(), startReopening()];
    return () => {
      for (const end of ends) end();
    };
  },
  events: chatHandlers,
  frequentLoads: [refreshConversations],

  layers: { leaveGroup: ConfirmLeave },
  sidebar: { chats: Chats },
  places: { chats: chatPlaces },
  shortcuts: {
    send: { what: "Send", keys: [["Enter"]] },
    newLine: { what: "New line", keys: [["Shift", "Enter"]] },
    editLast: { what: "Edit your last message (message box empty)", keys: [["↑"]] },
    cancelReply: { what: "Cancel a reply", keys: [["Esc"]] },
    mention: { what: "Pick someone to @mention", keys: [["↑"], ["↓"], ["Enter"]] },
    newest: { what: "Jump to the newest message (message list focused)", keys: [["End"]] },
  },
};
