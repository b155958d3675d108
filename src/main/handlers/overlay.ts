import type { overlay } from "../../../bridge/groups/overlay";
import { cleanOverlayChanges, overlayInfo, setOverlaySettings } from "../desktop/overlay/settings";
import type { HostSide } from "./frame";

/** Where the overlay is not `supported` it has no window, and what is meant for that is dropped. */
const drop = () => {};

export const overlayHandlers: HostSide<typeof overlay> = {
  info: overlayInfo,
  set(given) {
    const changes = cleanOverlayChanges(given);
    return changes && setOverlaySettings(changes);
  },
  preview: drop,
  sendVoice: drop,
  close: drop,
  command: drop,
};
