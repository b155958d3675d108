import type { overlay } from "../../../bridge/groups/overlay";
import type { HostSide } from "./frame";

export const overlayHandlers: HostSide<typeof overlay> = {};
