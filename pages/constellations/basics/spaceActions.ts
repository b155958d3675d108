import type { Message } from "../../../bridge/records/Message";
import type { User } from "../../../bridge/records/User";

/** What the main screen does for those who are among the constellations. Always the same object. */
export interface SpaceActions {
  onViewProfile: (person: User) => void;
  onReport: (message: Message, sender: User) => void;
  onAppSettings: () => void;
  /** Both lead home, to the direct chat with them. */
  onMessage: (person: User) => void;
  onCall: (person: User) => void;
  /** Whose chat is drawn just now; null when none is. */
  onViewing: (conversationId: string | null) => void;
}
