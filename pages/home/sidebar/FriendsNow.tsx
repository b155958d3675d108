import { useLiveDialogs } from "../../calls/basics/liveDialogs";
import { useMyBroadcast } from "../../calls/basics/myBroadcast";
import { useSign } from "../../calls/basics/signs";
import { SocialActions } from "../../people/social/SocialActions";
import { SocialStrip } from "../../people/social/SocialStrip";
import { callFriend, openChatWith } from "../state/chats/actions";
import { openBroadcast, usePlace } from "../state/place";
import styles from "./Sidebar.module.css";

const goLive = () => useLiveDialogs.setState({ goingLive: true });
const manageLive = () => useLiveDialogs.setState({ managingLive: true });

/** What I can tell and show my friends just now. */
export function MyMoment() {
  useSign("broadcast");
  const isLive = useMyBroadcast(({ status }) => status === "live");
  return (
    <div className={styles.mine} data-live={isLive}>
      <SocialActions onGoLive={goLive} onManageLive={manageLive} />
    </div>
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
