import type { Conversation } from "../../../bridge/records/Conversation";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Button } from "../../foundation/controls/Button";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { VideoIcon } from "../../foundation/icons/calls";
import { start } from "../basics/actions";
import { joinedOfAll } from "../basics/rules";
import { useCalls } from "../basics/store";
import { LiveDot } from "./CallWords";
import styles from "./JoinCallBar.module.css";
import { callToJoin, joinedIn, joinedNames, whoIsThere } from "./joining";

const FACES_MAX = 4;

/** The call of a group that I am not in. */
export function JoinCallBar({ group, me }: { group: Conversation; me: User }) {
  const call = useCalls((calls) => callToJoin(calls, group, me.id));
  const busy = useCalls(({ current }) => current !== null);
  // A ring runs out without any news of the call.
  const people = useCalls(() => call && whoIsThere(call, group));
  if (!call) return null;

  const join = (video: boolean, title: string) => ({
    disabled: busy,
    title: busy ? "You're already in a call" : title,
    onClick: () => void start(group, video),
  });
  return (
    <section className={styles.bar} aria-label="Call in this group" title={people}>
      <LiveDot />
      <span className={styles.faces}>
        {joinedIn(call, group)
          .slice(0, FACES_MAX)
          .map(({ id, displayName, avatarVersion }) => (
            <Avatar key={id} id={id} name={displayName} avatarVersion={avatarVersion} size={28} />
          ))}
      </span>
      <p className={styles.words}>
        <span>
          <strong>{call.video ? "Video call" : "Voice call"}</strong> · {joinedOfAll(call)} joined
        </span>
        <small>
          <EmojiText text={joinedNames(call, group)} />
        </small>
      </p>
      <Button small {...join(false, "Join with your microphone")}>
        Join
      </Button>
      <Button
        small
        look="quiet"
        aria-label="Join with video"
        {...join(true, "Join with your camera on")}
      >
        <VideoIcon size={16} />
        <span className={styles.label}>Join with video</span>
      </Button>
    </section>
  );
}
