/** The line that a message carries in place of a body. The sender is the one who acted. */
export type SystemEvent =
  | { type: "created"; name: string | null }
  /** Without a name, the name was removed. */
  | { type: "renamed"; name: string | null }
  | { type: "added"; userIds: string[] }
  | { type: "removed"; userId: string }
  | { type: "left" }
  | {
      type: "call";
      status: "ringing" | "ongoing" | "ended" | "missed" | "declined";
      video: boolean;
      durationSec: number | null;
    }
  | { type: "photo"; removed: boolean }
  | { type: "watch"; title: string }
  /** `movedTo` is the new group in which the call carries on. */
  | { type: "callAdd"; userIds: string[]; movedTo?: string | null }
  | { type: "cxJoined"; name: string }
  | { type: "cxMilestone"; name: string; years?: number; members?: number };
