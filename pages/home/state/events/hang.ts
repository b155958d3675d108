import type { User } from "../../../../bridge/records/User";
import { sessionStore } from "../../../foundation/session";
import { playSound } from "../../../foundation/sounds/playback";
import { useFriends } from "../../../people/basics/friends";
import type { Handlers } from "./handlers";
import { notifyAbout } from "./notifyAbout";

/** The friend who has just said that they are free to hang. */
export const useHangPing = sessionStore(() => ({ hangPing: null as User | null }));

export const hangHandlers: Handlers = {
  "hang:ping"({ userId }) {
    const hangPing = useFriends.getState().friendsById.get(userId);
    if (!hangPing) return;
    playSound("friendOnline");
    useHangPing.setState({ hangPing });
    notifyAbout(hangPing, "hang", "is free to hang for the next hour");
  },
};
