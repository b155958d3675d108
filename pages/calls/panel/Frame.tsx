import {
  type CSSProperties,
  createContext,
  type FocusEvent,
  type ReactNode,
  type RefObject,
  use,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { useCallPrefs } from "../../foundation/devices/callPrefs";
import { useFading } from "../../foundation/useFading";
import type { CallState } from "../basics/records";
import { isCameraOn, isMicOn } from "../basics/rules";
import { useCalls } from "../basics/store";
import { areaHeight } from "../tiles/grid";
import { SCREEN } from "../tiles/tileState";
import styles from "./Frame.module.css";
import type { PanelView } from "./usePanelView";

const Faded = createContext(false);

/** Whether the call's controls are out of sight. */
export const useFaded = () => use(Faded);

/** A change of these brings the controls back. With push-to-talk the microphone follows the key. */
const news = (calls: CallState) =>
  [calls.current?.phase, isCameraOn(calls), !calls.ptt && isMicOn(calls)].join();

interface Props {
  box: RefObject<HTMLElement | null>;
  panel: PanelView;
  /** Something is open that belongs to the controls. */
  held: boolean;
  children: ReactNode;
}

/** The box of the call. While its controls fade, nothing inside is drawn anew. */
export function Frame({ box, panel: { layout, view, main }, held, children }: Props) {
  const hasFocus = useRef(false);
  const [hasKeyboard, setHasKeyboard] = useState(false);
  const mayFade = useCallPrefs(({ callControls }) => callControls === "hover");
  const liesOver = view === "full" || (layout === "frame" && view !== "room");
  const faded = useFading(box, {
    enabled: liesOver && mayFade,
    held: held || hasKeyboard,
    news: useCalls(news),
  });

  // React tells nothing of a focus that is lost because its control has gone. Of one that moves on, `onBlur`
  // has to hear first: drawn between the two, the panel would take the focus back.
  useEffect(() => {
    const onFocusOut = ({ target }: Event) => {
      if (target instanceof Node && box.current?.contains(target)) setHasKeyboard(false);
    };
    document.addEventListener("focusout", onFocusOut);
    return () => document.removeEventListener("focusout", onFocusOut);
  }, [box]);

  // Whose control goes, or the one that a closing dialog would give the focus back to, goes on from here.
  useLayoutEffect(() => {
    queueMicrotask(() => {
      const isLost = hasFocus.current && document.activeElement === document.body;
      if (isLost) box.current?.focus({ preventScroll: true });
    });
  });

  // What opens over the page is no control of it, and neither is the panel itself.
  function onFocus({ currentTarget, target }: FocusEvent): void {
    hasFocus.current = true;
    const isMine = target !== currentTarget && currentTarget.contains(target);
    setHasKeyboard(isMine && target.matches(":focus-visible:not([data-pointed])"));
  }

  function onBlur({ currentTarget, target }: FocusEvent<HTMLElement>): void {
    hasFocus.current = false;
    // It rests, and may be gone when its work is done.
    const isResting = currentTarget.contains(target) && target.matches(":disabled");
    if (isResting) currentTarget.focus({ preventScroll: true });
  }

  return (
    <section
      ref={box}
      aria-label="Call"
      className={styles.panel}
      data-layout={layout}
      data-view={view}
      data-over={liesOver}
      data-faded={faded}
      style={{ "--area-height": areaHeight(layout, view, main === SCREEN) } as CSSProperties}
      tabIndex={-1}
      onFocus={onFocus}
      onBlur={onBlur}
    >
      <div className={styles.stage}>
        <Faded value={faded}>{children}</Faded>
      </div>
    </section>
  );
}
