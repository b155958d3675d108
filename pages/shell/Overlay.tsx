import { useOverlay } from "../desktop/overlay/basics/overlay";
import { BrokenScreen } from "../foundation/ErrorBoundary";
import { useLoaded } from "../foundation/useLoaded";

const loadOverlayApp = () => import("../desktop/overlay/OverlayApp");

export function Overlay() {
  const { OverlayApp } = useLoaded(loadOverlayApp, true);
  return OverlayApp && <OverlayApp />;
}

/** It must not cover the game of somebody who can't press its button. */
export const BrokenOverlay = () => useOverlay(({ state }) => state.open) && <BrokenScreen />;
