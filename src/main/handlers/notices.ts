import type { notices } from "../../../bridge/groups/notices";
import type { HostSide } from "./frame";

export const noticesHandlers: HostSide<typeof notices> = {};
