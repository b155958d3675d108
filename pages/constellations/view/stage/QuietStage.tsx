import type { FormEvent } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { MegaphoneIcon } from "../../../foundation/icons/calls";
import { useConstellation, useHere } from "../../basics/here";
import { can } from "../../basics/rights";
import { startStage } from "../../basics/stage/onStage";
import { useBeside } from "../beside";
import styles from "./QuietStage.module.css";

const STAGE_TOPIC_MAX = 80;

/** Nobody is on it. */
export function QuietStage({ nebula: { id, name, topic } }: { nebula: Nebula }) {
  const canStart = useConstellation((detail) => can(detail, "manageStages"));
  return (
    <div className={styles.quiet}>
      <div className="drag-strip" />
      <span className={styles.icon}>
        <MegaphoneIcon size={28} />
      </span>
      <h2>
        <EmojiText text={`#${name}`} />
      </h2>
      <p>
        <EmojiText
          text={topic || "A stage for town halls, Q&As and events. Nobody’s on it right now."}
        />
      </p>
      {canStart ? (
        <StartForm nebulaId={id} />
      ) : (
        <p>You’ll see it go LIVE in the sidebar when a stage starts.</p>
      )}
      <LinkButton onClick={() => useBeside.setState({ chatOf: id })}>Open the chat</LinkButton>
    </div>
  );
}

function StartForm({ nebulaId }: { nebulaId: string }) {
  const { constellationId } = useHere();
  const { fields, change } = useDraft({ topic: "" }, `stage in ${nebulaId}`);
  const { topic } = fields;
  const [busy, run] = useBusy();

  function submit(event: FormEvent): void {
    event.preventDefault();
    if (topic.trim()) void run(() => startStage(constellationId, nebulaId, topic));
  }

  return (
    <form className={styles.form} onSubmit={submit}>
      <Field
        label="Stage topic"
        placeholder="What’s it about? (Season 3 town hall)"
        maxLength={STAGE_TOPIC_MAX}
        value={topic}
        onChange={(topic) => change({ topic })}
      />
      <Button type="submit" disabled={busy || !topic.trim()} aria-busy={busy}>
        Start the stage
      </Button>
    </form>
  );
}
