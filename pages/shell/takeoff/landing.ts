import { flushSync } from "react-dom";
import styles from "./FireflyTakeoff.module.css";

/** Changes the screen while the welcome's firefly flies to its place on the next one. */
export function land(changeScreen: () => void): void {
  // A status screen may have taken the welcome's place.
  const welcome = document.querySelector(`.${styles.takeoff}`);
  if (!welcome || !("startViewTransition" in document)) {
    changeScreen();
    return;
  }
  const flight = document.startViewTransition(() => flushSync(changeScreen));
  // A hidden or resized window breaks the flight off. The screen changes all the same.
  for (const stage of [flight.ready, flight.finished]) stage.catch(() => {});
}
