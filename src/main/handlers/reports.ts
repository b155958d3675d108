import type { reports } from "../../../bridge/groups/reports";
import type { HostSide } from "./frame";

export const reportsHandlers: HostSide<typeof reports> = {};
