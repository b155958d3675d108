import type { notifications } from "../../../bridge/groups/notifications";
import type { HostSide } from "./frame";

export const notificationsHandlers: HostSide<typeof notifications> = {};
