import {
  type CSSProperties,
  createContext,
  type FocusEvent,
  type ReactNode,
  type RefObject,
  use,
  useEffect,
  useState,
} from "react";
import { useCallPrefs } from "../../foundation/devices/callPrefs";
import type { CallState } from "../basics/records";
import { isCameraOn, isMicOn } from "../basics/rules";
import { useCalls } from "../basics/store";
import { areaHeight, type CallLayout, type CallView } from "../tiles/grid";
import styles from "./Frame.module.css";
import { useFading } from "./useFading";

const Faded = createContext(false);

/** Whether the call's controls are out of sight. */
export const useFaded = () => use(Faded);

/** A change of these brings the controls back. With push-to-talk the microphone follows the key. */
const news = (calls: CallState) =>
  [calls.current?.phase, isCameraOn(calls), !calls.ptt && isMicOn(calls)].join();

interface Props {
  panel: RefObject<HTMLElement | null>;
  layout: CallLayout;
  view: CallView;
  /** Something is open that belongs to the controls. */
  held: boolean;
  children: ReactNode;
}

/** The box of the call. While its controls fade, nothing inside is drawn anew. */
export function Frame({ panel, layout, view, held, children }: Props) {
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

  // What opens over the page is no part of it.
  function onFocus({ currentTarget, target }: FocusEvent): void {
    const isMine = currentTarget.contains(target);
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
      style={{ "--frame-height": areaHeight("frame", view) } as CSSProperties}
      onFocus={onFocus}
    >
      <div className={styles.stage}>
        <Faded value={faded}>{children}</Faded>
      </div>
    </section>
  );
}
