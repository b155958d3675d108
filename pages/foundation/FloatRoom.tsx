import { create } from "zustand";
import styles from "./look/aboveComposer.module.css";
import { oncePointerRests } from "./pointerRest";

/** How much room the picture of a call asks for above the composer, in pixels. */
export const useFloatHeight = create(() => ({ height: 0 }));

/** For so long a chat opens, and nobody is about to press anything in it. */
const OPENING_MS = 300;

function giveWay(room: HTMLElement | null) {
  if (!room) return;
  const openedAt = performance.now();
  let cancel = () => {};
  const follow = ({ height }: { height: number }) => {
    cancel();
    const isOpening = performance.now() - openedAt < OPENING_MS;
    const resize = () => {
      room.toggleAttribute("data-glides", !isOpening);
      room.style.setProperty("--float-height", `${height}px`);
    };
    if (isOpening) resize();
    else cancel = oncePointerRests(resize);
  };
  follow(useFloatHeight.getState());
  const stop = useFloatHeight.subscribe(follow);
  return () => {
    cancel();
    stop();
  };
}

/** Below messages, which so give way to the picture of a call. */
export const FloatRoom = () => <div ref={giveWay} className={styles.floatRoom} data-foot-room />;
