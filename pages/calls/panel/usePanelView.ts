import { type RefObject, useState } from "react";
import { useShallow } from "zustand/react/shallow";
import type { User } from "../../../bridge/records/User";
import { sessionStore } from "../../foundation/answers/session";
import { useCallPrefs } from "../../foundation/devices/callPrefs";
import { useFullScreen } from "../../foundation/useFullScreen";
import type { CallState } from "../basics/records";
import { useCalls } from "../basics/store";
import type { CallView } from "../tiles/grid";
import { isRung, SCREEN, sharerOf, tileIds } from "../tiles/tileState";
import { mayControl } from "../watch/stage/stageState";
import { useWatching } from "../watch/watching";
import { arrange } from "./arrange";

/** As the panel was left, until the page loads again. */
export const usePanelSize = sessionStore<{ size: "normal" | "large" }>(() => ({ size: "large" }));

const NOBODY: readonly User[] = [];

const rungIds = (calls: CallState) => tileIds(calls).filter((id) => isRung(calls, id));

export type PanelView = ReturnType<typeof usePanelView>;

/** Who has a tile, what else there is to see, and how it lies. It stays as it is while people speak. */
export function usePanelView(box: RefObject<HTMLElement | null>, me: User) {
  const people = useCalls(({ current }) => current?.chat.people ?? NOBODY);
  const others = useCalls(useShallow(tileIds));
  const ids = [me.id, ...others];
  const rung = useCalls(useShallow(rungIds));
  const duoLayout = useCallPrefs((prefs) => prefs.duoLayout);
  const size = usePanelSize((panelSize) => panelSize.size);
  const isVoice = useCalls(({ current }) => current?.chat.kind === "nebula");
  const fullScreen = useFullScreen(box);
  const [target, setTarget] = useState<string | null>(null);
  const [focus, setFocus] = useState<string | null>(null);
  const sharer = useCalls(sharerOf);
  const watching = useWatching(({ watch, playerUrl }) => watch !== null && playerUrl !== null);
  const mayChangeVideo = useWatching(({ watch }) => watch !== null && mayControl(watch));

  const { layout, main } = arrange({
    ids,
    rung,
    shared: sharer !== undefined,
    watching,
    target: fullScreen.isOn ? target : null,
    focus,
    duoLayout,
  });
  const inWindow = isVoice ? "room" : size;
  const view: CallView = fullScreen.isOn ? "full" : inWindow;
  const isFull = (id: string) => fullScreen.isOn && layout === "frame" && main === id;

  function enterFull(next: string | null): void {
    setTarget(next);
    if (!fullScreen.isOn) fullScreen.enter();
  }

  return {
    me,
    /** Those who have a tile. I come first, but last where everybody drops in. */
    people: (isVoice ? [...others, me.id] : ids).flatMap((id) =>
      id === me.id ? me : (people.find((one) => one.id === id) ?? []),
    ),
    ids,
    rung,
    /** Who shares the screen that shows. */
    sharer,
    watching,
    mayChangeVideo,
    layout,
    main,
    view,
    /** The full screen is for one picture alone, and not for the call as it is arranged. */
    hasTarget: fullScreen.isOn && main !== null && main === target,
    isFull,
    toggleFull: (id: string) => (isFull(id) ? fullScreen.leave() : enterFull(id)),
    enterFull,
    leaveFull: fullScreen.leave,
    /** Makes one person large; null ends that, and brings everybody back beside a shared screen. */
    focusOn: setFocus,
    /** Whether the shared screen fills the call. */
    toggleFill: () => setFocus(focus === SCREEN ? null : SCREEN),
    /** Whatever is large gives way to the video. */
    showVideo(): void {
      setFocus(null);
      setTarget(null);
    },
  };
}
