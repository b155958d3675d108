import { useOverlay } from "./basics/overlay";
import { ClosedLook } from "./closed/ClosedLook";
import { OpenLook } from "./open/OpenLook";
import { useNews } from "./state/useNews";

/** The page of the window that lies over a game, and lets everything through until it is opened. */
export function OverlayApp() {
  useNews();
  const settings = useOverlay(({ info }) => info?.settings);
  const state = useOverlay(({ state }) => state);
  if (!settings || !state.visible) return null;
  return state.open ? (
    <OpenLook settings={settings} state={state} />
  ) : (
    <ClosedLook settings={settings} state={state} />
  );
}
