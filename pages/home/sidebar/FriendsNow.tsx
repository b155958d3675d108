import { myViewers, useMyBroadcast } from "../../calls/basics/myBroadcast";
import { useSocial } from "../../people/basics/social";
import { SocialActions } from "../../people/social/SocialActions";
import { SocialStrip } from "../../people/social/SocialStrip";
import { callFriend, openChatWith } from "../state/chats/actions";
import { useLiveDialogs } from "../state/liveDialogs";
import { openBroadcast, usePlace } from "../state/place";

const startLive = () => useLiveDialogs.setState({ goingLive: true });
const manageLive = () => useLiveDialogs.setState({ managingLive: true });

/** What I can tell and show my friends just now. */
export function MyMoment() {
  const status = useMyBroadcast((mine) => mine.status);
  const viewers = useSocial(myViewers);
  return (
    <SocialActions
      live={status === "live" ? { viewers } : undefined}
      goingLive={status === "starting"}
      onGoLive={startLive}
      onManageLive={manageLive}
    />
  );
}

/** What friends are up to just now. */
export const FriendsNow = () => (
  <SocialStrip
    onMessage={openChatWith}
    onCall={callFriend}
    onWatch={openBroadcast}
    watchedId={usePlace(({ broadcast }) => broadcast?.userId)}
  />
);
