/*
 * Offers pages a single call, a proxy built around the check `isAppsRequest`.
 */
import type { apps } from "../../../bridge/groups/apps";
import { isAppsRequest, proxyFor } from "../server/allowLists";
import type { HostSide } from "./frame";

export const appsHandlers: HostSide<typeof apps> = {
  request: proxyFor(isAppsRequest),
};
