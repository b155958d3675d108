import { refreshStatus } from "../../people/basics/account/myStatus";
import { refreshQuietHours } from "../../people/basics/account/quietHours";
import { startAccount } from "../state/account";
import { accountHandlers } from "../state/events/account";
import type { Feature } from "./feature";

/** My own status, profile and quiet hours. */
export const account: Feature = {
  starts: [startAccount],
  loads: [refreshStatus, refreshQuietHours],
  events: accountHandlers,
};
