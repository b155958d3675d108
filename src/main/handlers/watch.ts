import type { watch } from "../../../bridge/groups/watch";
import type { HostSide } from "./frame";

export const watchHandlers: HostSide<typeof watch> = {};
