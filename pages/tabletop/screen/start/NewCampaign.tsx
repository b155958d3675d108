import { type FormEvent, useRef, useState } from "react";
import { flushSync } from "react-dom";
import type { CampaignHome } from "../../../../bridge/records/tabletop/Campaign";
import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import { PlusIcon } from "../../../foundation/icons/editing";
import { campaignsOf, createCampaign, keyOf } from "./campaigns";
import styles from "./StartBoard.module.css";

const NAME_MAX = 60;

interface Props {
  home: CampaignHome;
  /** Told why it was refused; null when there is another try. */
  tell: (problem: string | null) => void;
  onMade: (campaignId: string) => void;
}

/** A button, and the form in its place once it is pressed. */
export function NewCampaign({ home, tell, onMade }: Props) {
  const draft = useDraft({ typed: "" }, `campaign ${keyOf(home)}`);
  const { typed } = draft.fields;
  const [isAsked, setAsked] = useState(false);
  const wayIn = useRef<HTMLButtonElement>(null);
  const [busy, run, leave] = useBusy();
  /** What shows here is on its way already. */
  const rests = busy || draft.isUnderWay;
  const name = typed.trim();

  function start(event: FormEvent): void {
    event.preventDefault();
    if (!name) return;
    void run(async (isWanted) => {
      tell(null);
      const id = await draft.whileSending(createCampaign(home, name, tell));
      if (id && isWanted()) onMade(id);
      // Whoever has cancelled too late finds it in the list.
      else if (id) void campaignsOf(keyOf(home)).load();
    });
  }

  function cancel(): void {
    leave();
    tell(null);
    flushSync(() => {
      draft.forget({ typed });
      setAsked(false);
    });
    wayIn.current?.focus();
  }

  // What was kept over a maintenance pause, or refused after its writer had left, opens by itself.
  if (!isAsked && !draft.isWritten) {
    return (
      <button ref={wayIn} type="button" className={styles.campaign} onClick={() => setAsked(true)}>
        <span className={styles.mark}>
          <PlusIcon size={20} />
        </span>
        <b className={styles.name}>New campaign</b>
      </button>
    );
  }
  return (
    <form className={styles.form} data-written={draft.isWritten && name !== ""} onSubmit={start}>
      <Field
        autoFocus={isAsked}
        label="Campaign name"
        placeholder="The Sunken Crypt"
        maxLength={NAME_MAX}
        autoComplete="off"
        value={typed}
        onChange={(next) => draft.change({ typed: next })}
      />
      <Button look="quiet" onClick={cancel}>
        Cancel
      </Button>
      <Button type="submit" disabled={rests || !name} aria-busy={rests}>
        Start it
      </Button>
    </form>
  );
}
