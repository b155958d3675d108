import type { User } from "../../../bridge/records/User";

/** What the main screen gives to the dialogs of somebody's first days, which lie over it. */
export interface FirstRunProps {
  me: User;
  /** Friends and chats are to be loaded again. */
  onFriendsChanged: () => void;
  /** What they are up to, for their friends to see. */
  onStatusText: (statusText: string) => void;
}
