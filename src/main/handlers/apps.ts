import type { apps } from "../../../bridge/groups/apps";
import { ALLOW_LISTS, proxyFor } from "../server/allowLists";
import type { HostSide } from "./frame";

export const appsHandlers: HostSide<typeof apps> = {
  request: proxyFor(ALLOW_LISTS.apps),
};
