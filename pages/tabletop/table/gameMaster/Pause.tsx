import type { SubmitEvent } from "react";
import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { pauseTable } from "../../basics/actions/steering";
import { useCf, useCfStore } from "../../basics/cf";
import { LineBox } from "../LineBox";
import styles from "./GmScreenPanel.module.css";

const MESSAGE_MAX = 120;

/** One button, so that the keyboard stays where it is when the table comes to rest. */
export function Pause() {
  const cf = useCfStore();
  const isPaused = useCf(({ t }) => t.campaign.live.paused !== null);
  const draft = useDraft({ typed: "" }, `pause ${cf.getState().ctl.campaignId}`);
  const { typed } = draft.fields;
  const [busy, run] = useBusy();

  async function pause(): Promise<void> {
    const message = typed.trim();
    await pauseTable(cf, { on: true, ...(message && { message }) });
    // What is typed by then is for the next time.
    draft.forget({ typed });
  }

  function submit(event: SubmitEvent<HTMLFormElement>): void {
    event.preventDefault();
    // The box goes while the table is paused.
    event.currentTarget.querySelector("button")?.focus();
    void run(isPaused ? () => pauseTable(cf, { on: false }) : pause);
  }

  return (
    <form className={styles.fields} onSubmit={submit}>
      {!isPaused && (
        <LineBox
          label="Pause message"
          placeholder="Back in 10 (optional)"
          maxLength={MESSAGE_MAX}
          value={typed}
          onChange={(next) => draft.change({ typed: next })}
        />
      )}
      <Button
        type="submit"
        look="quiet"
        small
        disabled={busy}
        aria-busy={busy}
        onClick={(event) => {
          // The second half of a double click is no wish to take it back.
          if (event.detail > 1) event.preventDefault();
        }}
      >
        {isPaused ? "Resume the table" : "Pause the table"}
      </Button>
    </form>
  );
}
