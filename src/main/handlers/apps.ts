import type { apps } from "../../../bridge/groups/apps";
import type { HostSide } from "./frame";

export const appsHandlers: HostSide<typeof apps> = {};
