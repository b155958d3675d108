import type { FriendLiveStream, StreamSource } from "../FriendLiveStream";
import type { Presence } from "../Presence";
import type { User } from "../User";

/** Friends, their presence, and one's own account. */
export type PeopleEvent =
  | { type: "friends:changed" }
  | { type: "account:changed" }
  | { type: "social:changed" }
  /** The accounts on other services that one has connected. */
  | { type: "connections:changed" }
  /** The server's list of one's games. What runs on this computer comes through `games.onChange`. */
  | { type: "games:changed" }
  | ({ type: "presence"; userId: string } & Presence)
  | { type: "profile:changed"; userId: string }
  | { type: "friend:online"; user: User }
  | { type: "friend:joined"; user: User }
  | { type: "friend:linked"; user: User }
  /** A friend is free to hang. */
  | { type: "hang:ping"; userId: string; until: string }
  | {
      type: "friend:live";
      userId: string;
      source: StreamSource;
      /** Null when the stream is over. */
      live: FriendLiveStream | null;
      alert: boolean;
      showLive: boolean;
      headerVersion: string | null;
    };
