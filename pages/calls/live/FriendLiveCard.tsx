import { useEffect, useEffectEvent } from "react";
import type { FriendLiveStream } from "../../../bridge/records/FriendLiveStream";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Button, OutsideLink } from "../../foundation/controls/Button";
import { IconButton } from "../../foundation/controls/IconButton";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../foundation/icons/editing";
import { useBusy } from "../../foundation/useBusy";
import { SITE_LOOK, wordsOf } from "../../people/basics/friendsLive";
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
  const close = useEffectEvent(onClose);
  useEffect(() => {
    const timer = setTimeout(() => close(), SHOWN_MS);
    return () => clearTimeout(timer);
  }, []);
  const inCall = useCalls(({ current }) => current?.phase === "connected");
  const [busy, run] = useBusy();

  const { id, displayName, avatarVersion } = friend;
  const { name: site, badge, color, ink } = SITE_LOOK[stream.source];
  return (
    <div role="status" className={styles.card} data-aside={inCall}>
      <span className={styles.face}>
        <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={48} />
        <span className={styles.badge} style={{ background: color, color: ink }} aria-hidden="true">
          {badge}
        </span>
      </span>
      <p className={styles.words}>
        <strong>
          <EmojiText text={`${displayName} went live on ${site}`} />
        </strong>
        <span className={problem ? styles.problem : undefined}>
          <EmojiText text={problem ?? wordsOf(stream, friend)} />
        </span>
      </p>
      <IconButton label="Dismiss" onClick={onClose}>
        <CloseIcon size={16} />
      </IconButton>
      <div className={styles.buttons}>
        <Button
          small
          title={inCall ? "Play it for everyone in your call" : "Not in a call: opens the stream"}
          disabled={busy}
          aria-busy={busy}
          onClick={() => run(onWatch)}
        >
          Watch together
        </Button>
        <OutsideLink small look="quiet" href={stream.url}>
          Open on {site}
        </OutsideLink>
      </div>
    </div>
  );
}
