/*
 * Connects the page's `take` directly to the desktop's deep link code.
 */
import type { links } from "../../../bridge/groups/links";
import { takeDeepLink } from "../desktop/deepLinks";
import type { HostSide } from "./frame";

export const linksHandlers: HostSide<typeof links> = {
  take: takeDeepLink,
};
