/*
 * Shows one appeal against a ban: who wrote it, the facts of the ban, the message and the history.
 * An open appeal ends in a reply field with two buttons, any other in a line that tells the
 * outcome. A decision is sent together with the reply; once it is accepted, `onDone` tells the
 * surrounding page or dialog, and `hearDecision` passes it on to the appeals module.
 */
import type { BanAppeal } from "../../../../../bridge/records/constellations/NightWatch";
import { useDraft } from "../../../../foundation/answers/drafts";
import { answerOf } from "../../../../foundation/answers/session";
import { Tag } from "../../../../foundation/controls/Badge";
import { Button } from "../../../../foundation/controls/Button";
import { TextArea } from "../../../../foundation/controls/Field";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import heads from "../../../../foundation/look/groupHead.module.css";
import { SmallPrint } from "../../../../foundation/rows/Section";
import { useOnce } from "../../../../foundation/rows/useOnce";
import { useMinuteClock } from "../../../../foundation/time/minuteClock";
import { showToast } from "../../../../foundation/toast";
import { firstName } from "../../../../people/basics/names";
import { useHere } from "../../../basics/here";
import { nightWatchApi } from "../../basics/nightWatch/nightWatchApi";
import { modAgo } from "../../basics/nightWatch/words";
import styles from "./AppealCard.module.css";
import { type Decision, hearDecision } from "./appeals";
import { historyLine, ordinal } from "./texts";

const REPLY_MAX = 500;

interface Props {
  appeal: BanAppeal;
  /** I have decided it. */
  onDone: () => void;
}

/** What somebody writes who would like to come back, and what there is to know about it. */
export function AppealCard({ appeal, onDone }: Props) {
  const { user, ban, number, body, history, status } = appeal;
  // Read through the minute clock, so the age moves on while the card stays open.
  const bannedAgo = useMinuteClock(() => modAgo(ban.createdAt));
  return (
    <article className={styles.card}>
      <h3>
        <EmojiText text={`Appeal from ${user.displayName}`} />
      </h3>
      <p className={styles.facts}>
        <Tag tone="neutral">{`Banned ${bannedAgo}`}</Tag>
        {ban.by && <Tag tone="neutral">{`by ${firstName(ban.by)}`}</Tag>}
        <Tag tone="neutral">{`${ordinal(number)} appeal`}</Tag>
      </p>
      <p>
        <EmojiText text={`Ban reason: ${ban.reason ? `“${ban.reason}”` : "none given"}`} />
      </p>
      <blockquote>
        <EmojiText text={body} />
      </blockquote>
      <p className={styles.history}>{historyLine(history)}</p>
      {status === "open" ? <Answer appeal={appeal} onDone={onDone} /> : <Outcome appeal={appeal} />}
    </article>
  );
}

function Answer({ appeal, onDone }: Props) {
  const { constellationId, me } = useHere();
  // The name of the draft holds the appeal's id, so that the replies of several cards on one page
  // don't mix.
  const draft = useDraft({ reply: "" }, `reply to appeal ${appeal.id}`);
  const { reply } = draft.fields;
  const { once, busy } = useOnce();

  // Both buttons go through the same `once` and share its `busy`, which also locks the reply while
  // either decision is on its way.
  const deciding = (decision: Decision["decision"]) =>
    once(async (isWanted) => {
      const call = nightWatchApi.decide(constellationId, appeal.id, decision, reply);
      const answer = await draft.whileSending(answerOf(call, showToast));
      // After a failure the card stays open and no decision is passed on; `showToast` was given to
      // `answerOf` for the message.
      if (!answer?.ok) return;
      // `onDone` may close a dialog or load a list, so it is called only if this answer is still
      // wanted. The line below runs either way, because the decision has been made even if the
      // card is gone.
      if (isWanted()) onDone();
      hearDecision(constellationId, appeal.id, { decision, reply, by: me });
    });

  return (
    <>
      <TextArea
        label={<span className={heads.groupHead}>REPLY (OPTIONAL, THEY SEE IT)</span>}
        rows={2}
        placeholder="Welcome back, spoiler tags please."
        data-written={draft.isWritten}
        maxLength={REPLY_MAX}
        // What is on its way can't be written on.
        readOnly={busy}
        value={reply}
        onChange={(reply) => draft.change({ reply })}
      />
      <div className={styles.actions}>
        <Button small {...deciding("accept")} aria-busy={busy}>
          Unban
        </Button>
        <Button small look="quiet" {...deciding("deny")}>
          Keep the ban
        </Button>
        <SmallPrint>Unban doesn’t re-add them: they get an invite to rejoin.</SmallPrint>
      </div>
    </>
  );
}

function Outcome({ appeal: { status, decidedBy, reply } }: Pick<Props, "appeal">) {
  // Any status but `accepted` reads as a ban that was kept, so an open appeal mustn't get here;
  // `AppealCard` sees to that. A denied one with the reply "Not yet", decided by Ada, reads: Kept
  // the ban by Ada · “Not yet”.
  const what = status === "accepted" ? "Unbanned" : "Kept the ban";
  const by = decidedBy ? ` by ${firstName(decidedBy)}` : "";
  return (
    <p className={styles.outcome}>
      <EmojiText text={`${what}${by}${reply ? ` · “${reply}”` : ""}`} />
    </p>
  );
}
