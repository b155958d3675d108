import type { User } from "../../../bridge/records/User";

/**
 * What the Friends page can ask of the screen around it. An action that is left out takes its
 * button with it. Every row is given this record, so it should stay the same object.
 */
export interface FriendActions {
  onMessage: (userId: string) => void;
  onAccept: (userId: string) => void;
  /** Declines a request to me, or takes back one of mine. */
  onRemoveRequest: (userId: string) => void;
  onRemove: (person: User) => void;
  onBlock: (person: User) => void;
  onUnblock: (userId: string) => void;
  onAdd: (step: "search" | "invite") => void;
  onFindUsername: (username: string) => void;
  onCopyLink?: () => void;
  onViewProfile?: (person: User) => void;
  onCall?: (userId: string, video: boolean) => void;
}
