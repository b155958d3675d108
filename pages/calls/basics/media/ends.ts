import { DisconnectReason } from "livekit-client";
import type { Drop } from "../records";

/** What has become of a room that the server has closed to me on purpose. */
export const ENDS = new Map<DisconnectReason | undefined, Drop["how"]>([
  [DisconnectReason.DUPLICATE_IDENTITY, "moved"],
  [DisconnectReason.PARTICIPANT_REMOVED, "ended"],
  [DisconnectReason.ROOM_DELETED, "ended"],
  [DisconnectReason.ROOM_CLOSED, "ended"],
]);
