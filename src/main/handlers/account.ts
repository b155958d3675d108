import type { account } from "../../../bridge/groups/account";
import type { HostSide } from "./frame";

export const accountHandlers: HostSide<typeof account> = {};
