import type { SubmitEvent } from "react";
import { type GameSession, HUB_LIMITS } from "../../../../../bridge/records/tabletop/Hub";
import { nothing } from "../../../../../bridge/shape";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { useCfStore } from "../../../basics/cf";
import { api } from "../../../basics/client";
import { useForm } from "../../../basics/useForm";
import { LineBox } from "../../../table/LineBox";
import { DeleteButton } from "../../DeleteButton";
import { BAD_TIME, localValue, startOf } from "../../times";
import { WhenField } from "../../WhenField";
import { useHubCopy } from "../hubCopy";
import styles from "./SessionEdit.module.css";

interface Props {
  session: GameSession;
  onDeleted: () => void;
}

/** What a session is called, and when it is. */
export function SessionEdit({ session, onDeleted }: Props) {
  const cf = useCfStore();
  const hub = useHubCopy();
  const loaded = { title: session.title, when: localValue(session.startsAt), isBad: false };
  const form = useForm(loaded, `session ${session.id}`);
  const { fields, change } = form;
  const { title, when, isBad } = fields;
  const [isSaving, save] = useBusy();
  const path = `/campfire/sessions/${session.id}`;

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    if (isBad) {
      cf.getState().say(BAD_TIME);
      return;
    }
    void save(async () => {
      const words = { title, startsAt: startOf(when) };
      const isSaved = await form.send(hub.send(api.patch(path, nothing, words)));
      // Until the hub shows them, the fields would fall back to what was there before.
      if (isSaved && hub.problem() === null) form.forget(fields);
    });
  }

  return (
    <form noValidate className={styles.form} data-written={form.isWritten} onSubmit={submit}>
      <LineBox
        label="Session title"
        placeholder="Title (optional)"
        maxLength={HUB_LIMITS.title}
        value={title}
        onChange={(next) => change({ title: next })}
      />
      <WhenField
        label="When"
        value={when}
        onChange={(next, nextIsBad) => change({ when: next, isBad: nextIsBad })}
      />
      <Button type="submit" look="quiet" small disabled={isSaving} aria-busy={isSaving}>
        Save
      </Button>
      <DeleteButton
        title="Delete this session and its recap?"
        message="Players lose them too."
        onDelete={async (wasCancelled) => {
          if ((await hub.send(api.del(path, nothing))) && !wasCancelled()) onDeleted();
        }}
      />
    </form>
  );
}
