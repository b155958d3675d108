import { type RefObject, useState } from "react";
import { useShallow } from "zustand/react/shallow";
import type { User } from "../../../bridge/records/User";
import { useCallPrefs } from "../../foundation/devices/callPrefs";
import { sessionStore } from "../../foundation/session";
import { useFullScreen } from "../../foundation/useFullScreen";
import type { CallState } from "../basics/records";
import { useCalls } from "../basics/store";
import type { CallView } from "../tiles/grid";
import { isRung, tileIds } from "../tiles/tileState";
import { arrange } from "./arrange";

/** As the panel was left, until the page loads again. */
export const usePanelSize = sessionStore<{ size: "normal" | "large" }>(() => ({ size: "large" }));

const NOBODY: readonly User[] = [];

const rungIds = (calls: CallState) => tileIds(calls).filter((id) => isRung(calls, id));

export type PanelView = ReturnType<typeof usePanelView>;

/** Who has a tile, and how the tiles lie. It stays as it is while people speak. */
export function usePanelView(panel: RefObject<HTMLElement | null>, me: User) {
  const people = useCalls(({ current }) => current?.chat.people ?? NOBODY);
  const ids = [me.id, ...useCalls(useShallow(tileIds))];
  const rung = useCalls(useShallow(rungIds));
  const duoLayout = useCallPrefs((prefs) => prefs.duoLayout);
  const size = usePanelSize((panelSize) => panelSize.size);
  const screen = useFullScreen(panel);
  const [target, setTarget] = useState<string | null>(null);
  const [pinned, pin] = useState<string | null>(null);

  const wanted = screen.isOn ? target : null;
  const { layout, main } = arrange({ ids, rung, target: wanted, pinned, duoLayout });
  const view: CallView = screen.isOn ? "full" : size;
  const isFull = (id: string) => screen.isOn && layout === "frame" && main === id;

  function enterFull(next: string | null): void {
    setTarget(next);
    if (!screen.isOn) screen.enter();
  }

  return {
    me,
    /** Those who have a tile, me first. */
    people: ids.flatMap((id) => (id === me.id ? me : (people.find((one) => one.id === id) ?? []))),
    ids,
    rung,
    layout,
    main,
    view,
    /** Whom the full screen is for. Without anybody it shows the call as it is arranged. */
    target: wanted === main ? wanted : null,
    isFull,
    toggleFull: (id: string) => (isFull(id) ? screen.leave() : enterFull(id)),
    enterFull,
    leaveFull: screen.leave,
    /** Makes one person large; null ends that. */
    pin,
  };
}
