/*
 * Lets the user pick a screen or window and passes its id to `onPick`, along with whether sound
 * goes too. The sources are looked up once on mount, and until then a status line stands in for
 * the list. The picked source and the sound are worked out at each render from what the user
 * chose, or from defaults where nothing was chosen. The form's button and a double click on a
 * source both end in `share`.
 */
import {
  type ReactNode,
  type SubmitEvent,
  useEffect,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { Dialog, DialogActions, DialogTitle } from "../../foundation/dialogs/Dialog";
import styles from "./ScreenPicker.module.css";
import { SoundChoice, useSoundSupport } from "./SoundChoice";
import { SourceChoice } from "./SourceChoice";
import { findSources, groupSources } from "./sources";

interface Props {
  title?: string;
  subtitle?: string;
  confirmLabel?: string;
  /** More choices, under the heading. */
  extra?: ReactNode;
  /** "when-separate" begins with sound only where that leaves out Nimbro's own. */
  soundDefault?: "when-separate" | "on";
  onPick: (sourceId: string, withSound: boolean) => void;
  onClose: () => void;
}

/**
 * Drawn only when `isAllowed` is exactly false, so it doesn't flash up while the search is still
 * running.
 */
function MacNote() {
  return (
    <div className={styles.note}>
      <p>
        To share your screen, allow Nimbro in System Settings → Privacy &amp; Security → Screen
        &amp; System Audio Recording, then quit and reopen Nimbro. Already on? Remove Nimbro with
        the – button, add it again with +, then quit and reopen Nimbro.
      </p>
      <Button look="quiet" small onClick={() => nimbro.app.openPrivacySettings("screen")}>
        Open System Settings
      </Button>
    </div>
  );
}

/** Asks which screen or window to share, and whether with its sound. */
export function ScreenPicker({
  title = "Share your screen",
  subtitle = "Pick what they'll see. You can stop sharing anytime.",
  confirmLabel = "Share",
  extra,
  soundDefault = "when-separate",
  onPick,
  onClose,
}: Props) {
  const titleId = useId();
  // Shared by the choices of all groups, so picking a window unpicks a screen.
  const name = useId();
  const list = useRef<HTMLDivElement>(null);
  // Undefined means still looking, which is different from a result without sources; the status
  // line tells them apart.
  const [found, setFound] = useState<Awaited<ReturnType<typeof findSources>>>();
  const [pickedId, setPickedId] = useState<string>();
  // Undefined until the user touches the box. Until then the default can still follow `support`.
  const [soundWish, setSoundWish] = useState<boolean>();
  const support = useSoundSupport();

  const sources = found?.sources ?? [];
  // Falls back to the first source if nothing was picked or the picked id isn't there. Null is
  // left for an empty list, and disables the button.
  const picked = sources.find(({ id }) => id === pickedId) ?? sources[0] ?? null;
  // With the usual default, "app" starts with sound and "system" without. With `soundDefault` "on"
  // both start with it.
  const withSound = soundWish ?? (soundDefault === "on" || support === "app");

  // What `whileWanted` returns serves as the effect's clean-up.
  useEffect(() => whileWanted(findSources(), setFound), []);

  // Who waits with the focus in the list goes on from what is picked there.
  useLayoutEffect(() => {
    // Moves the focus only if it still waits on the list itself, so nobody who has gone on to
    // another control is pulled back. As a layout effect it runs once the choices are in the
    // document, but before they are painted.
    if (!found || document.activeElement !== list.current) return;
    list.current?.querySelector<HTMLElement>("input:checked")?.focus({ preventScroll: true });
  }, [found]);

  // Where there is no support the sound is always off, even if `soundDefault` is "on". The id is
  // passed in, since a double click must share its own row whatever is picked.
  const share = (sourceId: string) => onPick(sourceId, withSound && support !== "none");

  function submit(event: SubmitEvent): void {
    // Otherwise the browser would submit the form itself and load the page again.
    event.preventDefault();
    if (picked) share(picked.id);
  }

  return (
    <Dialog width={760} className={styles.dialog} aria-labelledby={titleId} onClose={onClose}>
      <form className={styles.form} onSubmit={submit}>
        <header className={styles.head}>
          <DialogTitle id={titleId}>{title}</DialogTitle>
          <p>{subtitle}</p>
        </header>
        {extra}
        <div ref={list} className={styles.list} tabIndex={-1} data-autofocus>
          {found?.isAllowed === false && <MacNote />}
          {sources.length === 0 && (
            <p role="status" className={styles.notice}>
              {found ? "Couldn't find anything to share." : "Looking for screens and windows…"}
            </p>
          )}
          {groupSources(sources).map(([group, choices]) => (
            <fieldset key={group}>
              <legend className={styles.heading}>{group}</legend>
              <div className={styles.choices}>
                {choices.map((choice) => (
                  <SourceChoice
                    key={choice.source.id}
                    name={name}
                    checked={choice.source === picked}
                    onPick={() => setPickedId(choice.source.id)}
                    onShare={() => share(choice.source.id)}
                    {...choice}
                  />
                ))}
              </div>
            </fieldset>
          ))}
        </div>
        <footer className={styles.foot}>
          <div>
            <SoundChoice support={support} picked={picked} on={withSound} onChange={setSoundWish} />
          </div>
          <DialogActions>
            <Button look="quiet" onClick={onClose}>
              Cancel
            </Button>
            <Button type="submit" disabled={!picked}>
              {confirmLabel}
            </Button>
          </DialogActions>
        </footer>
      </form>
    </Dialog>
  );
}
