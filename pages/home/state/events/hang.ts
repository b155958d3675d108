import { playSound } from "../../../foundation/sounds/playback";
import { useFriends } from "../../../people/basics/friends";
import { useHangPing } from "../hangPing";
import type { Handlers } from "./handlers";
import { notifyAbout } from "./notifyAbout";

export const hangHandlers: Handlers = {
  "hang:ping"({ userId }) {
    const hangPing = useFriends.getState().friendsById.get(userId);
    if (!hangPing) return;
    playSound("friendOnline");
    useHangPing.setState({ hangPing });
    notifyAbout(hangPing, "hang", "is free to hang for the next hour");
  },
};
