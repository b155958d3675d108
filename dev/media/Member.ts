import type { SubscriptionPermission, TrackInfo } from "@livekit/protocol";
import type { Downstream, Line } from "./downstream";
import type { Signal } from "./signals";
import type { Seat } from "./token";
import type { Source } from "./upstream";

/** Somebody in a room. */
export interface Member extends Omit<Seat, "room"> {
  sid: string;
  joinedAt: bigint;
  published: Map<string, Publication>;
  /** Who may have what they publish; everybody, unless they said otherwise. */
  permission?: SubscriptionPermission;
  /** Those seated without a browser have none. */
  browser?: Browser;
}

export interface Browser {
  /** Whether it gets all that others publish without asking. */
  takesAll: boolean;
  tell(signal: Signal): void;
  downstream: Downstream;
  /** Ends the line, after a last word if there is one. */
  close(last?: Signal): void;
}

export interface Publication {
  info: TrackInfo;
  cid: string;
  /** Others hear of it once it is on. */
  isOn: boolean;
  source?: Source;
  views: Map<Member, View>;
}

/** How one member gets what another publishes. */
export interface View {
  isWanted: boolean;
  isPaused: boolean;
  isAllowed: boolean;
  isOpen: boolean;
  line?: Line;
}
