import type { calls } from "../../../bridge/groups/calls";
import type { HostSide } from "./frame";

export const callsHandlers: HostSide<typeof calls> = {};
