import type { User } from "../../../bridge/records/User";

/** What a card asks of the screen around it. An action that is left out takes its buttons with it. */
export interface ProfileActions {
  onMessage: (userId: string) => void;
  onBlock: (person: User) => void;
  onRemove: (person: User) => void;
  onOnlineAlert: (friendId: string, on: boolean) => void;
  /** Another person's card takes the place of this one. */
  onViewPerson: (person: User) => void;
  onOpenConstellation?: (constellationId: string) => void;
  onCall?: (userId: string, video: boolean) => void;
  onReport?: (person: User) => void;
}
