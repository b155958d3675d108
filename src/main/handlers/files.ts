import type { files } from "../../../bridge/groups/files";
import type { HostSide } from "./frame";

export const filesHandlers: HostSide<typeof files> = {};
