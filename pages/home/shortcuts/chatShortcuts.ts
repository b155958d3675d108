import type { Feature } from "../features/feature";

export const chatShortcuts: Feature["shortcuts"] = {
  send: { what: "Send", keys: [["Enter"]] },
  newLine: { what: "New line", keys: [["Shift", "Enter"]] },
  editLast: { what: "Edit your last message (message box empty)", keys: [["↑"]] },
  cancelReply: { what: "Cancel a reply", keys: [["Esc"]] },
  mention: { what: "Pick someone to @mention", keys: [["↑"], ["↓"], ["Enter"]] },
  newest: { what: "Jump to the newest message (message list focused)", keys: [["End"]] },
  otherPhoto: { what: "Previous or next photo", keys: [["←"], ["→"]] },
  zoom: { what: "Zoom in, zoom out, fit", keys: [["+"], ["−"], ["0"]] },
  closePhoto: { what: "Close", keys: [["Esc"]] },
};
