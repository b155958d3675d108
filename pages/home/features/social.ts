import { GoLive, MyLivePanel } from "../dialogs/broadcasts";
import { HangCard } from "../dialogs/HangCard";
import { FriendsNow, MyMoment } from "../sidebar/FriendsNow";
import { hangHandlers } from "../state/events/hang";
import {
  startBroadcasts,
  startLeavingStrangers,
  takeBroadcastPress,
} from "../state/intake/broadcasts";
import { startViewerNews } from "../state/intake/viewers";
import type { Feature } from "./feature";

/** Who is free to hang, and who is live in the app. */
export const social: Feature = {
  starts: [startBroadcasts, startLeavingStrangers, startViewerNews],
  events: hangHandlers,
  takePress: takeBroadcastPress,

  layers: { goLive: GoLive, myBroadcast: MyLivePanel },
  news: { hangCard: HangCard },
  sidebar: { socialActions: MyMoment, socialStrip: FriendsNow },
};
