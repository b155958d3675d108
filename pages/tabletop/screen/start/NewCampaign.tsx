import { type FormEvent, useRef } from "react";
import { flushSync } from "react-dom";
import type { CampaignHome } from "../../../../bridge/records/tabletop/Campaign";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import { PlusIcon } from "../../../foundation/icons/editing";
import { useForm } from "../../basics/useForm";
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
  const form = useForm({ isOpen: false, typed: "" }, `campaign ${keyOf(home)}`);
  const { isOpen, typed } = form.fields;
  const wayIn = useRef<HTMLButtonElement>(null);
  const [busy, run, leave] = useBusy();
  const name = typed.trim();

  function start(event: FormEvent): void {
    event.preventDefault();
    if (!name) return;
    void run(async (isWanted) => {
      tell(null);
      const id = await form.send(createCampaign(home, name, tell));
      if (id && isWanted()) onMade(id);
      // Whoever has cancelled too late finds it in the list.
      else if (id) void campaignsOf(keyOf(home)).load();
    });
  }

  function cancel(): void {
    leave();
    tell(null);
    flushSync(() => form.change({ isOpen: false, typed: "" }));
    wayIn.current?.focus();
  }

  if (!isOpen) {
    return (
      <button
        ref={wayIn}
        type="button"
        className={styles.campaign}
        onClick={() => form.change({ isOpen: true })}
      >
        <span className={styles.mark}>
          <PlusIcon size={20} />
        </span>
        <b className={styles.name}>New campaign</b>
      </button>
    );
  }
  return (
    <form className={styles.form} data-written={form.isWritten && name !== ""} onSubmit={start}>
      <Field
        autoFocus
        label="Campaign name"
        placeholder="The Sunken Crypt"
        maxLength={NAME_MAX}
        autoComplete="off"
        value={typed}
        onChange={(next) => form.change({ typed: next })}
      />
      <Button look="quiet" onClick={cancel}>
        Cancel
      </Button>
      <Button type="submit" disabled={busy || !name} aria-busy={busy}>
        Start it
      </Button>
    </form>
  );
}
