/*
 * Shows one's own running broadcast: its title, how long it has run, who watches, and a button to
 * stop it. `LivePanel` follows the broadcast's status and mounts `Panel` only while it is live, so
 * the clock and the viewer list run just that long. The list is not part of the broadcast's state:
 * `useViewers` asks the bridge for it again when social data changes.
 */
import { useEffect, useId, useState } from "react";
import type { User } from "../../../bridge/records/User";
import { followChanges } from "../../foundation/answers/followChanges";
import { answerOf } from "../../foundation/answers/session";
import { Avatar } from "../../foundation/avatars/Avatar";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { Dialog, DialogActions, DialogTitle } from "../../foundation/dialogs/Dialog";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { useAfterChange } from "../../foundation/useAfterChange";
import { type MyBroadcast, stopLive, useMyBroadcast } from "../basics/myBroadcast";
import styles from "./LivePanel.module.css";
import { useLiveFor } from "./liveFor";

/** Who watches, as of the last answer. */
function useViewers(): readonly User[] {
  // Empty until the first answer too, so the panel begins with "Nobody watching yet".
  const [viewers, setViewers] = useState<readonly User[]>([]);
  useEffect(() => {
    async function load(ended: AbortSignal): Promise<void> {
      const answer = await answerOf(nimbro.broadcasts.mine());
      // A failed answer leaves the last known list standing instead of emptying it. Once `ended`
      // is aborted, a late answer is dropped.
      if (answer?.ok && !ended.aborted) setViewers(answer.data.viewers);
    }
    // What `followChanges` returns becomes the effect's cleanup, so the following stops on
    // unmount.
    return followChanges(load, ({ type }) => type === "social:changed");
  }, []);
  return viewers;
}

interface Props {
  onClose: () => void;
}

/**
 * The narrowed type promises `broadcast` and `startedAt`, so nothing in here has to ask whether a
 * broadcast runs.
 */
function Panel({ live, onClose }: Props & { live: MyBroadcast & { status: "live" } }) {
  const titleId = useId();
  const time = useLiveFor(live.startedAt);
  const viewers = useViewers();

  return (
    <Dialog aria-labelledby={titleId} width={400} onClose={onClose}>
      <DialogTitle id={titleId}>
        <span className={styles.title}>You're live</span>
      </DialogTitle>
      <p className={styles.line}>
        <EmojiText text={live.broadcast.title || "Sharing your screen"} /> · {time}
      </p>
      {viewers.length === 0 ? (
        <p className={styles.nobody}>Nobody watching yet</p>
      ) : (
        <>
          <h3 className={styles.count}>Watching now · {viewers.length}</h3>
          <ul className={styles.viewers}>
            {viewers.map(({ id, displayName, username, avatarVersion }) => (
              <li key={id}>
                <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={30} />
                <span className={styles.name}>
                  <EmojiText text={displayName} />
                </span>
                <span className={styles.username}>@{username}</span>
              </li>
            ))}
          </ul>
        </>
      )}
      <DialogActions>
        <Button look="quiet" data-autofocus onClick={onClose}>
          Keep going
        </Button>
        <Button
          look="danger"
          onClick={() => {
            // The panel closes at once: nothing here waits for `stopLive` to finish.
            onClose();
            void stopLive();
          }}
        >
          Stop broadcast
        </Button>
      </DialogActions>
    </Dialog>
  );
}

/** My broadcast, while it runs. */
export function LivePanel({ onClose }: Props) {
  const live = useMyBroadcast();
  const isLive = live.status === "live";
  // It would open again with the next broadcast.
  useAfterChange(isLive, () => {
    // The change may also be to live, and that must not close anything.
    if (!isLive) onClose();
  });
  return isLive && <Panel live={live} onClose={onClose} />;
}
