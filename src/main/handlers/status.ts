import type { status } from "../../../bridge/groups/status";
import type { HostSide } from "./frame";

export const statusHandlers: HostSide<typeof status> = {};
