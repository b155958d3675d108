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
import type { CallState } from "../basics/records";
import { isCameraOn, isMicOn } from "../basics/rules";
import { useCalls } from "../basics/store";
import { areaHeight } from "../tiles/grid";
import { SCREEN } from "../tiles/tileState";
import styles from "./Frame.module.css";
import { useFading } from "./useFading";
import type { PanelView } from "./usePanelView";

const Faded = createContext(false);

/** Whether the call's controls are out of sight. */
export const useFaded = () => use(Faded);

/** A change of these brings the controls back. With push-to-talk the microphone follows the key. */
const news = (calls: CallState) =>
  [calls.current?.phase, isCameraOn(calls), !calls.ptt && isMicOn(calls)].join();

interface Props {
  panel: RefObject<HTMLElement | null>;
  view: PanelView;
  /** Something is open that belongs to the controls. */
  held: boolean;
  children: ReactNode;
}

/** The box of the call. While its controls fade, nothing inside is drawn anew. */
export function Frame({ panel, view: { layout, view, main }, held, children }: Props) {
  const hasFocus = useRef(false);
  const [hasKeyboard, setHasKeyboard] = useState(false);
  const mayFade = useCallPrefs(({ callControls }) => callControls === "hover");
  const liesOver = layout === "frame" || view === "full";
  const faded = useFading(panel, {
    enabled: liesOver && mayFade,
    held: held || hasKeyboard,
    news: useCalls(news),
  });

  // React tells nothing of a focus that is lost because its control has gone.
  useEffect(() => {
    const element = panel.current;
    const onFocusOut = () => setHasKeyboard(false);
    element?.addEventListener("focusout", onFocusOut);
    return () => element?.removeEventListener("focusout", onFocusOut);
  }, [panel]);

  // Whose control goes, or the one that a closing dialog would give the focus back to, goes on from here.
  useLayoutEffect(() => {
    queueMicrotask(() => {
      const isLost = hasFocus.current && document.activeElement === document.body;
      if (isLost) panel.current?.focus({ preventScroll: true });
    });
  });

  // What opens over the page is no control of it, and neither is the panel itself.
  function onFocus({ currentTarget, target }: FocusEvent): void {
    hasFocus.current = true;
    const isMine = target !== currentTarget && currentTarget.contains(target);
    setHasKeyboard(isMine && target.matches(":focus-visible:not([data-pointed])"));
  }

  return (
    <section
      ref={panel}
      aria-label="Call"
      className={styles.panel}
      data-layout={layout}
      data-view={view}
      data-over={liesOver}
      data-faded={faded}
      style={{ "--area-height": areaHeight(layout, view, main === SCREEN) } as CSSProperties}
      tabIndex={-1}
      onFocus={onFocus}
      onBlur={() => {
        hasFocus.current = false;
      }}
    >
      <div className={styles.stage}>
        <Faded value={faded}>{children}</Faded>
      </div>
    </section>
  );
}
