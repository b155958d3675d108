/*
 * Passes a page's request on through proxyFor, with isToolsRequest as its check.
 */
import type { tools } from "../../../bridge/groups/tools";
import { isToolsRequest, proxyFor } from "../server/allowLists";
import type { HostSide } from "./frame";

export const toolsHandlers: HostSide<typeof tools> = {
  request: proxyFor(isToolsRequest),
};
