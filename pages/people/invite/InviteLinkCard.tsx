/*
 * Shows one's own invite link, with buttons to copy it or swap it for a new one. The link comes
 * from `useFriendLink`; until there is one, its place holds the problem or a loading line and both
 * buttons are disabled. Resetting takes two steps: "Reset link" opens `ResetConfirm` in the card,
 * and its consent runs `reset` under the busy flag. Copying and resetting report to the same note
 * at the bottom.
 */
import { useState } from "react";
import { useBusy } from "../../foundation/answers/useBusy";
import { Firefly } from "../../foundation/brand/Firefly";
import { Button, LinkButton } from "../../foundation/controls/Button";
import { Note } from "../../foundation/controls/Note";
import { LinkIcon } from "../../foundation/icons/editing";
import { CheckIcon } from "../../foundation/icons/forms";
import { useProblem } from "../../foundation/useProblem";
import { useCopied } from "../basics/copyLink";
import {
  FRIEND_LINK_PITCH,
  friendLinkJoinedLine,
  friendLinkText,
  friendLinkUrl,
  resetFriendLink,
  useFriendLink,
} from "../basics/friendLink";
import styles from "./invites.module.css";
import { ResetConfirm } from "./ResetConfirm";

const NOT_COPIED = "Couldn't copy the link. Select it and copy it yourself.";

export function InviteLinkCard({ onCopied }: { onCopied: () => void }) {
  const { link, problem, loading } = useFriendLink();
  const { copied, copy } = useCopied();
  // True from the click on "Reset link" until the question is cancelled or the reset has been
  // answered.
  const [asking, setAsking] = useState(false);
  const [resetting, run] = useBusy();
  const { problem: note, tell } = useProblem();

  async function copyLink(): Promise<void> {
    if (!link) return;
    // Only the code is handed over, not the text on screen.
    const done = await copy(link.code);
    // A copy that works clears an older message, including one left by a failed reset.
    tell(done ? null : NOT_COPIED);
    if (done) onCopied();
  }

  async function reset(): Promise<void> {
    // Whatever the reset answers goes straight to the note.
    tell(await resetFriendLink());
    // The question closes after a failure too, so another try starts from "Reset link". It stays
    // open during the wait, showing that the link is being made.
    setAsking(false);
  }

  return (
    <div className={styles.card}>
      <div className={styles.pitch}>
        <Firefly width={56} glowing />
        <div className={styles.words}>
          <h3>Not on Nimbro yet?</h3>
          <p>{FRIEND_LINK_PITCH}</p>
        </div>
      </div>
      <div className={styles.share}>
        <div className={styles.link} title={link ? friendLinkUrl(link.code) : undefined}>
          <LinkIcon size={16} />
          {link ? (
            <span className={styles.address}>
              {friendLinkText("")}
              <strong>{link.code}</strong>
            </span>
          ) : (
            (problem ?? (loading && "Making your link…"))
          )}
        </div>
        <Button small disabled={!link || resetting} onClick={copyLink}>
          {copied && <CheckIcon />}
          {copied ? "Copied!" : "Copy link"}
        </Button>
        <span role="status" className={styles.unseen}>
          {copied && "Link copied"}
        </span>
      </div>
      <div className={styles.foot}>
        <span>{link && friendLinkJoinedLine(link.joined)}</span>
        <LinkButton disabled={!link || asking} onClick={() => setAsking(true)}>
          Reset link
        </LinkButton>
      </div>
      {asking && (
        <ResetConfirm
          busy={resetting}
          onCancel={() => setAsking(false)}
          onReset={() => run(reset)}
        />
      )}
      {note && <Note text={note} />}
    </div>
  );
}
