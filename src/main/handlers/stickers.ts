import type { stickers } from "../../../bridge/groups/stickers";
import type { HostSide } from "./frame";

export const stickersHandlers: HostSide<typeof stickers> = {};
