import type { SubmitEvent } from "react";
import { type GameSession, HUB_LIMITS } from "../../../../../bridge/records/tabletop/Hub";
import { nothing } from "../../../../../bridge/shape";
import { useDraft } from "../../../../foundation/answers/drafts";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { useCfStore } from "../../../basics/cf";
import { api } from "../../../basics/client";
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
  const draft = useDraft(loaded, `session ${session.id}`);
  const { fields, change } = draft;
  const { title, when, isBad } = fields;
  const [isSaving, save] = useBusy();
  const path = `/campfire/sessions/${session.id}`;

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    if (isBad) {
      cf.getState().say(BAD_TIME);
      return;
    }
    const words = { title, startsAt: startOf(when) };
    void save(() => draft.whileSending(hub.sendWords(api.patch(path, nothing, words))));
  }

  return (
    <form noValidate className={styles.form} data-written={draft.isWritten} onSubmit={submit}>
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
