/*
 * Shows a live stream as a short section with the site's color, the facts about the stream and a
 * link that leads out to it.
 */
import type { FriendLiveStream } from "../../../bridge/records/FriendLiveStream";
import { OutsideLink } from "../../foundation/controls/Button";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { SITE_LOOK, streamFacts } from "../basics/friendsLive";
import styles from "./Stream.module.css";

/** Where somebody streams, and what. */
export function Stream({ stream }: { stream: FriendLiveStream }) {
  // The source picks both name and color, so each source needs an entry in SITE_LOOK: "kick" gives
  // "Watch on Kick".
  const { source, url } = stream;
  const { name, color } = SITE_LOOK[source];
  return (
    <section className={styles.stream}>
      <i style={{ background: color }} />
      <div>
        <h3>Live on {name}</h3>
        <p>
          <EmojiText text={streamFacts(stream)} />
        </p>
      </div>
      <OutsideLink small look="quiet" href={url}>
        Watch on {name}
      </OutsideLink>
    </section>
  );
}
