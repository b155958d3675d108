/*
 * Shows the invite link with buttons to copy it or to reset it after a question. Loading, copying
 * and resetting each have their own state, but problems from copying and resetting share one
 * message in the row.
 */
import { useState } from "react";
import { useBusy } from "../../foundation/answers/useBusy";
import { Button, LinkButton } from "../../foundation/controls/Button";
import { Row } from "../../foundation/rows/Row";
import { useProblem } from "../../foundation/useProblem";
import { useCopied } from "../../people/basics/copyLink";
import {
  friendLinkJoinedLine,
  friendLinkText,
  resetFriendLink,
  useFriendLink,
} from "../../people/basics/friendLink";
import { ResetConfirm } from "../../people/invite/ResetConfirm";
import styles from "./InviteLinkRow.module.css";

export function InviteLinkRow() {
  const { link, problem: notLoaded, loading } = useFriendLink();
  const { copied, copy } = useCopied();
  const [asking, setAsking] = useState(false);
  // True until reset settles. Copy is disabled meanwhile, so that a link about to be replaced
  // isn't given away.
  const [resetting, run] = useBusy();
  const { problem, tell } = useProblem();

  async function copyLink(code: string): Promise<void> {
    // The null matters: it clears the message of an earlier try that failed.
    tell((await copy(code)) ? null : "Couldn't copy the link.");
  }

  async function reset(): Promise<void> {
    // The question stays open and busy until the answer is there, then closes even after a
    // refusal, whose message shows in the row.
    tell(await resetFriendLink());
    setAsking(false);
  }

  // The link comes first, then the reason it couldn't be loaded, then the waiting text.
  const about = link ? (
    <>
      <span className={styles.link}>{friendLinkText(link.code)}</span>
      {friendLinkJoinedLine(link.joined)}
    </>
  ) : (
    (notLoaded ?? (loading && "Making your link…"))
  );

  return (
    <>
      <Row label="Your invite link" about={about} problem={problem} place="invite-link">
        {() => (
          <div className={styles.buttons}>
            <LinkButton disabled={!link || asking} onClick={() => setAsking(true)}>
              Reset
            </LinkButton>
            <Button
              small
              look="quiet"
              disabled={!link || resetting}
              onClick={() => link && copyLink(link.code)}
            >
              {copied ? "Copied!" : "Copy"}
            </Button>
          </div>
        )}
      </Row>
      {asking && (
        <div className={styles.question}>
          <ResetConfirm
            busy={resetting}
            onCancel={() => setAsking(false)}
            onReset={() => run(reset)}
          />
        </div>
      )}
    </>
  );
}
