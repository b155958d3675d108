import type { tools } from "../../../bridge/groups/tools";
import { ALLOW_LISTS, proxyFor } from "../server/allowLists";
import type { HostSide } from "./frame";

export const toolsHandlers: HostSide<typeof tools> = {
  request: proxyFor(ALLOW_LISTS.tools),
};
