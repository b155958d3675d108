import { HangCard } from "../dialogs/HangCard";
import { FriendsNow, MyMoment } from "../sidebar/FriendsNow";
import { hangHandlers } from "../state/events/hang";
import { startBroadcasts, takeBroadcastPress } from "../state/intake/broadcasts";
import type { Feature } from "./feature";

/** Who is free to hang, and who is live in the app. */
export const social: Feature = {
  starts: [startBroadcasts],
  events: hangHandlers,
  takePress: takeBroadcastPress,

  layers: { hangCard: HangCard },
  sidebar: { socialActions: MyMoment, socialStrip: FriendsNow },
};
