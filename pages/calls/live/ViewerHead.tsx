/*
 * Shows the friend's name and avatar, a LIVE mark, a line on what is shared, and the button to
 * leave. Two sources meet here: `isLive` and `isOver` tell how the watching stands, while
 * `broadcast` comes from the list of friends' broadcasts. When it is not listed, the line falls
 * back to a general text and shows no numbers.
 */
import type { LiveBroadcast } from "../../../bridge/records/SocialState";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Button } from "../../foundation/controls/Button";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import marks from "../../people/basics/marks.module.css";
import { useLiveFor } from "./liveFor";
import styles from "./ViewerHead.module.css";

/**
 * A component of its own, since `useLiveFor` is a hook and needs a start time: it is mounted only
 * while a broadcast is listed. `Date.parse` gives the milliseconds that `liveFor` counts in.
 */
function Numbers({ startedAt, viewers }: LiveBroadcast) {
  const time = useLiveFor(Date.parse(startedAt));
  return (
    <span className={styles.numbers}>
      &nbsp;· {time} · {viewers} watching
    </span>
  );
}

interface Props {
  person: User;
  /** While it is listed. */
  broadcast?: LiveBroadcast;
  /**
   * Not the opposite of `isOver`: while joining, both are false.
   */
  isLive: boolean;
  isOver: boolean;
  onClose: () => void;
}

/** Whose broadcast it is, what it shows, and the way out. */
export function ViewerHead({ person, broadcast, isLive, isOver, onClose }: Props) {
  const { id, displayName, avatarVersion } = person;
  return (
    <header className={`drag-area ${styles.head}`}>
      <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={40} />
      <div className={styles.words}>
        <h1 className={styles.name}>
          <bdi>
            <EmojiText text={displayName} />
          </bdi>
          {isLive && <span className={marks.live}>LIVE</span>}
        </h1>
        {!isOver && (
          <p className={styles.line}>
            <bdi>
              <EmojiText text={broadcast?.title || "Sharing their screen"} />
            </bdi>
            {broadcast && <Numbers {...broadcast} />}
          </p>
        )}
      </div>
      <Button look="quiet" small onClick={onClose}>
        Leave
      </Button>
    </header>
  );
}
