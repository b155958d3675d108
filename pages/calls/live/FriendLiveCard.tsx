/*
 * Tells in a passing card that a friend's stream has begun, with a button that runs `onWatch` and
 * a link that opens the stream itself. The site's name, badge and colours are looked up in
 * `SITE_LOOK` by `stream.source`. Nothing about the outcome is kept here: the parent passes a
 * `problem` in, and it takes the place of the line about the stream.
 */
import type { FriendLiveStream } from "../../../bridge/records/FriendLiveStream";
import type { User } from "../../../bridge/records/User";
import { useBusy } from "../../foundation/answers/useBusy";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Button, OutsideLink } from "../../foundation/controls/Button";
import { PassingCard } from "../../foundation/dialogs/PassingCard";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { LinkOutIcon } from "../../foundation/icons/editing";
import { WatchIcon } from "../../foundation/icons/watching";
import { SITE_LOOK, streamLine } from "../../people/basics/friendsLive";
import { useCalls } from "../basics/store";
import styles from "./FriendLiveCard.module.css";

const SHOWN_MS = 20_000;

interface Props {
  friend: User;
  stream: FriendLiveStream;
  /** Stands in place of what the stream is about. */
  problem: string | null;
  onWatch: () => Promise<void>;
  onClose: () => void;
}

/** A friend has just gone live on a streaming site. Each stream has a card of its own. */
export function FriendLiveCard({ friend, stream, problem, onWatch, onClose }: Props) {
  // Only a connected call counts, not one in another phase. This changes just the button's
  // tooltip: a click runs `onWatch` either way, so what happens next is up to the parent.
  const inCall = useCalls(({ current }) => current?.phase === "connected");
  // The button is disabled while `busy` holds, so that a second click doesn't run `onWatch` twice.
  const [busy, run] = useBusy();
  const { id, displayName, avatarVersion } = friend;
  const { name: site, badge, color, ink } = SITE_LOOK[stream.source];
  // Only null means that there is no problem: an empty string would still set `data-problem` and
  // leave the line blank.
  return (
    <PassingCard
      shownMs={SHOWN_MS}
      face={
        <span className={styles.face}>
          <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={48} />
          <span
            className={styles.badge}
            style={{ background: color, color: ink }}
            aria-hidden="true"
          >
            {badge}
          </span>
        </span>
      }
      title={`${displayName} went live on ${site}`}
      buttons={
        <span className={styles.buttons}>
          <Button
            small
            title={inCall ? "Play it for everyone in your call" : "Not in a call: opens the stream"}
            disabled={busy}
            aria-busy={busy}
            onClick={() => run(onWatch)}
          >
            <WatchIcon size={18} />
            <span>Watch together</span>
          </Button>
          <OutsideLink small look="quiet" title={`Open on ${site}`} href={stream.url}>
            <LinkOutIcon size={18} />
            <span>Open on {site}</span>
          </OutsideLink>
        </span>
      }
      inRow
      onClose={onClose}
    >
      <span className={styles.about} data-problem={problem !== null}>
        <EmojiText text={problem ?? streamLine(stream, friend)} />
      </span>
    </PassingCard>
  );
}
