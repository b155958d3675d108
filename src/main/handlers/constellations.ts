import type { constellations } from "../../../bridge/groups/constellations";
import type { HostSide } from "./frame";

export const constellationsHandlers: HostSide<typeof constellations> = {};
