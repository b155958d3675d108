/*
 * Asks for a video link, shows what lies behind it, and starts it for the call. The typed text
 * feeds useLinkPreview, which gives the parsed link, its preview and any problem in finding it;
 * without a link nothing is submitted. On submit, start sends the request and turns its result
 * into a message or null, attempt takes that message as the refusal, and success closes the
 * dialog. Typing again clears the refusal.
 */
import { type SubmitEvent, useId, useState } from "react";
import type { WatchControl } from "../../../../bridge/records/Watch";
import { WATCH_LINK_MAX } from "../../../../bridge/watchSites";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { CloseButton } from "../../../foundation/controls/CloseButton";
import { Field } from "../../../foundation/controls/Field";
import { Segmented } from "../../../foundation/controls/Segmented";
import { Dialog, DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { reveal } from "../../../foundation/reveal";
import { useProblem } from "../../../foundation/useProblem";
import { startWatch } from "../watching";
import { LinkPreview } from "./LinkPreview";
import styles from "./StartWatchDialog.module.css";
import { useLinkPreview } from "./useLinkPreview";
import { WorksWith } from "./WorksWith";

/**
 * The values stay literals through as const, so that they fit WatchControl.
 */
const CONTROL_CHOICES = [
  { value: "everyone", label: "Everyone" },
  { value: "starter", label: "Only me" },
] as const;

interface Props {
  /** Another video takes the place of the one that runs. */
  changing: boolean;
  onClose: () => void;
  /** Where one's own screen can be shared instead. It closes the dialog. */
  onShareScreen?: () => void;
}

/** Asks for a link, and starts the video for everybody in the call. */
export function StartWatchDialog({ changing, onClose, onShareScreen }: Props) {
  const titleId = useId();
  // Ties the field to its hint, which stays in the page even when empty, so that the reference
  // holds.
  const hintId = useId();
  const [text, setText] = useState("");
  const [control, setControl] = useState<WatchControl>("everyone");
  const { link, preview, isLooking, problem: notFound } = useLinkPreview(text);
  const { problem: refusal, tell, attempt } = useProblem();
  const [busy, run] = useBusy();
  // A refused start goes before a failed preview. A failed preview alone doesn't keep the video
  // from being started.
  const problem = refusal ?? notFound;
  // An empty field is no mistake, only text that gives no link.
  const isWrong = text.trim() !== "" && !link;

  // Gives the message of a refusal, and null when there is nothing to tell.
  async function start(): Promise<string | null> {
    // The choice isn't shown when changing, so everyone is sent whatever control holds.
    const result = await startWatch(text.trim(), changing ? "everyone" : control);
    return result?.ok === false ? result.message : null;
  }

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    // The button is disabled without a link, but a submit event can reach the form in other ways.
    if (!link) return;
    void run(async (isWanted) => {
      const hasWorked = await attempt(start());
      // If the dialog was closed while the video started, onClose must not be called again: it
      // could close something else.
      if (hasWorked && isWanted()) onClose();
    });
  }

  return (
    <Dialog width={520} aria-labelledby={titleId} onClose={onClose}>
      <form className={styles.form} onSubmit={submit}>
        <header className={styles.head}>
          <DialogTitle id={titleId}>{changing ? "Change the video" : "Watch together"}</DialogTitle>
          <CloseButton onClick={onClose} />
          <p>
            Everyone in this call sees the same video at the same moment. Works with YouTube,
            Twitch, Kick, Vimeo and Dailymotion.
          </p>
        </header>
        <Field
          label="Video link"
          placeholder="https://youtu.be/… or a Twitch, Kick, Vimeo or Dailymotion link"
          maxLength={WATCH_LINK_MAX}
          spellCheck={false}
          autoComplete="off"
          data-autofocus
          aria-invalid={isWrong}
          aria-describedby={hintId}
          // What is typed while the video starts would be lost with the dialog.
          readOnly={busy}
          value={text}
          onChange={(typed) => {
            setText(typed);
            // The refusal was about the former link and would mislead beside a new one.
            tell(null);
          }}
        />
        <p id={hintId} className={styles.hint}>
          {isWrong && "Paste a link from YouTube, Twitch, Kick, Vimeo or Dailymotion."}
        </p>
        {link ? <LinkPreview link={link} preview={preview} isLooking={isLooking} /> : <WorksWith />}
        {!changing && (
          <div className={styles.choice}>
            <span aria-hidden="true">Who can pause and skip</span>
            <Segmented
              label="Who can pause and skip"
              options={CONTROL_CHOICES}
              value={control}
              onChange={setControl}
            />
          </div>
        )}
        {problem && (
          <p ref={reveal} className={styles.problem} role="alert">
            <EmojiText text={problem} />
          </p>
        )}
        <p className={styles.others}>
          Netflix, Disney+, Hulu, Max, Prime Video and other streaming services can't be kept in
          sync here.{" "}
          {onShareScreen ? (
            <>
              <LinkButton onClick={onShareScreen}>Share your screen with sound</LinkButton> to watch
              them together.
            </>
          ) : (
            "Share your screen with sound from the Nimbro desktop app to watch them together."
          )}
        </p>
        <DialogActions>
          <Button look="quiet" onClick={onClose}>
            Cancel
          </Button>
          <Button type="submit" disabled={!link || busy} aria-busy={busy}>
            {startLabel(busy, changing)}
          </Button>
        </DialogActions>
      </form>
    </Dialog>
  );
}

/**
 * Busy goes first, so both modes read the same while the start is under way.
 */
function startLabel(busy: boolean, changing: boolean): string {
  if (busy) return "Starting…";
  return changing ? "Watch this instead" : "Start watching";
}
