/*
 * Loads the year once when the dialog opens and shows it one slide at a time. The answer becomes a
 * list of slides, and a single index picks the current one, lights the progress marks and decides
 * between Next and Done. Buttons and arrow keys all move that index through step(), which holds it
 * within the list. While the answer is out or has failed, the list is empty and a line of text
 * takes the slide's place.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { YearInGlow } from "../../../bridge/records/YearInGlow";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { answerOf } from "../../foundation/answers/session";
import { ARROW_STEPS } from "../../foundation/arrowSteps";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { CloseButton } from "../../foundation/controls/CloseButton";
import { IconButton } from "../../foundation/controls/IconButton";
import { Dialog } from "../../foundation/dialogs/Dialog";
import { ChevronIcon } from "../../foundation/icons/editing";
import { NightSky } from "./NightSky";
import { yearSlides } from "./slides";
import styles from "./YearInGlowDialog.module.css";

/** One's year in review, told in a few slides. */
export function YearInGlowDialog({ onClose }: { onClose: () => void }) {
  const [answer, setAnswer] = useState<ApiResult<YearInGlow> | null>(null);
  const [at, setAt] = useState(0);
  const words = useRef<HTMLDivElement>(null);
  // What whileWanted returns becomes the effect's cleanup, so the wait ends together with the
  // dialog.
  useEffect(() => whileWanted(answerOf(nimbro.social.year()), setAnswer), []);

  const slides = answer?.ok ? yearSlides(answer.data) : [];
  // Undefined while there are no slides. The dialog then shows the waiting text or the failure's
  // message, and no step buttons.
  const slide = slides[at];
  const isLast = at === slides.length - 1;

  function step(by: number): void {
    // Guards both ends, since slides[-1] and slides[slides.length] are undefined. It also makes
    // the arrow keys harmless before the year has come.
    if (!slides[at + by]) return;
    setAt(at + by);
    // The way back rests on the first slide, and would take the focus with it.
    if (at + by === 0) words.current?.focus();
  }

  const onKeyDown = useEffectEvent(({ key, altKey, ctrlKey, metaKey }: KeyboardEvent) => {
    const by = ARROW_STEPS.get(key);
    // Keys other than those in the map give undefined and pass by. Combinations with Alt, Ctrl or
    // Meta are left to the browser, where Alt with an arrow can mean going back.
    if (by && !altKey && !ctrlKey && !metaKey) step(by);
  });
  // The listener is added once, while the effect event reads the current index and slides at each
  // key press. A plain closure would stay with the first render, whose list is empty.
  useEffect(() => {
    const listener = (event: KeyboardEvent) => onKeyDown(event);
    window.addEventListener("keydown", listener);
    return () => window.removeEventListener("keydown", listener);
  }, []);

  // Kickers serve as keys for the marks and the slide, so they must differ within a year. A
  // changed key mounts the slide anew, which lets its entrance play again.
  return (
    <Dialog aria-label="Year in Glow" width={440} className={styles.night} onClose={onClose}>
      <NightSky />
      <div className={styles.progress} aria-hidden="true">
        {slides.map(({ kicker }, place) => (
          <span key={kicker} data-lit={place <= at} />
        ))}
      </div>
      <div className={styles.close}>
        <CloseButton onClick={onClose} />
      </div>
      <div ref={words} className={styles.words} aria-live="polite" tabIndex={-1} data-autofocus>
        <div key={slide?.kicker} className={styles.slide}>
          <p className={styles.kicker}>{slide?.kicker ?? "Year in Glow"}</p>
          {slide?.content ?? (
            <p className={styles.waiting}>
              {answer?.ok === false ? answer.message : "Gathering your year…"}
            </p>
          )}
        </div>
      </div>
      {slide && (
        <div className={styles.steps}>
          <IconButton label="Back" disabled={at === 0} onClick={() => step(-1)}>
            <ChevronIcon direction="left" />
          </IconButton>
          <Button onClick={isLast ? onClose : () => step(1)}>{isLast ? "Done" : "Next"}</Button>
        </div>
      )}
    </Dialog>
  );
}
