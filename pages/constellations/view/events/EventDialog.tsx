import { type ComponentProps, type SubmitEvent, useId, useState } from "react";
import type { CommunityEvent } from "../../../../bridge/records/constellations/CommunityEvent";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Field, TextArea } from "../../../foundation/controls/Field";
import { Labelled } from "../../../foundation/controls/Labelled";
import { Note } from "../../../foundation/controls/Note";
import { Select } from "../../../foundation/controls/Select";
import { DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { useProblem } from "../../../foundation/useProblem";
import { community } from "../../basics/client";
import { changePlans } from "../../basics/events";
import { useConstellation, useHere, useOpenNebulaId } from "../../basics/here";
import { StarryDialog } from "../../home/joining/StarryDialog";
import { showMessage } from "../beside";
import styles from "./EventDialog.module.css";
import { fieldsOf, lengthOptions, newFields, type PlanFields, valuesOf } from "./planForm";
import { usePlans } from "./usePlans";

const EVENT_TITLE_MAX = 80;
const EVENT_DESCRIPTION_MAX = 500;
/** Else a year takes six digits. */
const LAST_DAY = "9999-12-31";

const optionsOf = (nebulas: readonly Nebula[], mark: string) =>
  nebulas.map(({ id, name }) => ({ value: id, label: `${mark} ${name}` }));

interface Props {
  /** Null for a new one. */
  editing: CommunityEvent | null;
  onClose: () => void;
}

/** Plans something, or changes what is planned. */
export function EventDialog({ editing, onClose }: Props) {
  const { constellationId } = useHere();
  const titleId = useId();
  const openId = useOpenNebulaId();
  const nebulas = useConstellation((detail) => detail.nebulas);
  const places = nebulas.filter(({ kind, readOnly }) => kind === "text" && !readOnly);
  const voices = nebulas.filter(({ kind }) => kind === "voice");
  // What others change meanwhile is not taken back: it shows in each field that was left alone.
  const event = usePlans((events) => events.find(({ id }) => id === editing?.id)) ?? editing;
  const [usual] = useState(() => newFields(openId, voices));
  const loaded = event ? fieldsOf(event) : usual;
  const about = `event ${editing?.id ?? `of ${constellationId}`}`;
  const draft = useDraft(loaded, about, { isKept: event !== null });
  const { fields, change, whileSending } = draft;
  const { title, description, day, time, hours } = fields;
  // A nebula that has gone can't be chosen any more.
  const nebulaId = (places.find(({ id }) => id === fields.nebulaId) ?? places[0])?.id ?? "";
  const voiceNebulaId = voices.find(({ id }) => id === fields.voiceNebulaId)?.id ?? "";
  const { problem, tell } = useProblem();
  const [busy, run] = useBusy();
  const [asksToCancel, setAsksToCancel] = useState(false);

  const set = (name: keyof PlanFields) => (value: string) => change({ [name]: value });

  function submit(submission: SubmitEvent): void {
    submission.preventDefault();
    const values = valuesOf({ ...fields, voiceNebulaId }, event);
    tell(values ? null : "Pick a day and a time.");
    if (!values) return;
    void run(async (isWanted) => {
      const call = editing
        ? community.updateEvent(constellationId, editing.id, values)
        : community.createEvent(constellationId, { nebulaId, ...values });
      const answer = await whileSending(changePlans(constellationId, call, tell));
      if (!answer?.ok || !isWanted()) return;
      onClose();
      const { messageId } = answer.data.event;
      if (!editing && messageId) showMessage(constellationId, nebulaId, { id: messageId });
    });
  }

  async function cancel(eventId: string, isWanted: () => boolean): Promise<void> {
    tell(null);
    const call = community.cancelEvent(constellationId, eventId);
    const answer = await changePlans(constellationId, call, tell);
    if (answer?.ok && isWanted()) onClose();
  }

  return (
    <StarryDialog
      aria-labelledby={titleId}
      width={560}
      head={
        <div className={styles.title}>
          <DialogTitle id={titleId}>{editing ? "Change event" : "Plan an event"}</DialogTitle>
        </div>
      }
      onClose={onClose}
    >
      <form noValidate className={styles.form} data-written={draft.isWritten} onSubmit={submit}>
        <Field
          required
          data-autofocus
          label="What's happening?"
          placeholder="Game Night: Rocket League + Minecraft"
          autoComplete="off"
          maxLength={EVENT_TITLE_MAX}
          // What is typed while it goes out would be lost with the dialog.
          readOnly={busy}
          value={title}
          onChange={set("title")}
        />
        <TextArea
          label={
            <>
              Details <small>(optional)</small>
            </>
          }
          rows={3}
          placeholder="2v2 bracket first, then we build the castle. Bring snacks 🍿"
          maxLength={EVENT_DESCRIPTION_MAX}
          readOnly={busy}
          value={description}
          onChange={set("description")}
        />
        <div className={styles.row}>
          <Field
            required
            type="date"
            max={LAST_DAY}
            label="Day"
            value={day}
            onChange={set("day")}
          />
          <Field required type="time" label="Time" value={time} onChange={set("time")} />
          <Choice
            label="How long"
            options={lengthOptions(loaded.hours)}
            value={hours}
            onChange={set("hours")}
          />
        </div>
        <div className={styles.row}>
          {!editing && (
            <Choice
              required
              label="Post it in"
              options={optionsOf(places, "#")}
              value={nebulaId}
              onChange={set("nebulaId")}
            />
          )}
          <Choice
            label="Voice nebula"
            options={[{ value: "", label: "None" }, ...optionsOf(voices, "🔊")]}
            value={voiceNebulaId}
            onChange={set("voiceNebulaId")}
          />
        </div>
        <p className={styles.hint}>
          Times show in each person's own time zone. Going and Maybe get a reminder 15 minutes
          before{voiceNebulaId && ", and the voice nebula shows EVENT when it starts"}.
        </p>
        {problem && <Note text={problem} />}
        <DialogActions>
          {editing && (
            <Button
              look={asksToCancel ? "danger" : "wary"}
              disabled={busy}
              onClick={({ detail }) => {
                if (!asksToCancel) setAsksToCancel(true);
                // The second half of a double click is no answer.
                else if (detail < 2) void run((isWanted) => cancel(editing.id, isWanted));
              }}
            >
              {asksToCancel ? "Yes, cancel it" : "Cancel event"}
            </Button>
          )}
          <Button look="quiet" onClick={onClose}>
            Close
          </Button>
          <Button
            type="submit"
            disabled={busy || draft.isUnderWay || !title.trim() || (!editing && !nebulaId)}
            aria-busy={busy}
          >
            {editing ? "Save" : "Post event"}
          </Button>
        </DialogActions>
      </form>
    </StarryDialog>
  );
}

const Choice = ({
  label,
  ...select
}: ComponentProps<typeof Select<string>> & { label: string }) => (
  <Labelled label={label}>{(id) => <Select id={id} {...select} />}</Labelled>
);
