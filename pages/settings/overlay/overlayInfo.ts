// The overlay's settings, which the host keeps for this computer.
import type { OverlayChanges, OverlayInfo, OverlaySettings } from "../../../bridge/records/Overlay";
import { withMyChanges } from "../../foundation/answers/myChanges";
import { sessionStore } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";

/** Null until the host has told it. */
export const useOverlayInfo = sessionStore<OverlayInfo | null>(() => null);

const copy = withMyChanges(useOverlayInfo);

type Show = (settings: OverlaySettings) => OverlaySettings;

/** One call at a time, the first load too. What the host announces meanwhile is newer than the answer. */
function ask(
  call: (newest: OverlayInfo | null) => Promise<OverlayInfo | null>,
  show: Show = (settings) => settings,
): void {
  void copy.change("overlay", {
    show: (old) => old && { ...old, settings: show(old.settings) },
    async send(newest) {
      const data = await call(newest);
      return data && { ok: true, data };
    },
    take: (_, answered) => answered,
  });
}

/** Shows at once, and goes back if the host refuses it. */
export const changeOverlay = (changes: OverlayChanges): void =>
  ask(
    () => nimbro.overlay.set(changes),
    (old) => ({ ...old, ...changes, popups: { ...old.popups, ...changes.popups } }),
  );

/** The host takes the whole list, so it is made only when its turn has come. */
export const switchGame = (game: string, on: boolean): void =>
  ask(
    async (newest) => newest && nimbro.overlay.set({ offGames: newest.settings.offGames }),
    ({ offGames, ...old }) => {
      const others = offGames.filter((other) => other !== game);
      return { ...old, offGames: on ? others : [...others, game] };
    },
  );

export function followOverlay(): () => void {
  ask(() => nimbro.overlay.info());
  return nimbro.overlay.onSettings((info) => copy.hear(() => info));
}
