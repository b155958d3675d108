import "./mainScreen";
import "../foundation/look/base.css";
import { flushSync } from "react-dom";
import { createRoot } from "react-dom/client";
import { setNotificationSettings } from "../desktop/basics/gate";
import { startOverlay } from "../desktop/overlay/basics/overlay";
import { startAppSettings, useAppSettings } from "../foundation/appSettings";
import { nimbro } from "../foundation/bridge";
import { startConnection } from "../foundation/connection";
import { startDoubleClicks } from "../foundation/doubleClicks";
import { ErrorBoundary } from "../foundation/ErrorBoundary";
import { startErrorReports } from "../foundation/errorReports";
import { startAppearance } from "../foundation/look/appearance";
import { startPointerFocus } from "../foundation/look/pointerFocus";
import { startTitleBarColor } from "../foundation/look/titleBarColor";
import { startMotion } from "../foundation/motion/motion";
import { startScrollbars } from "../foundation/motion/scrollbars";
import { startSoundUnlock } from "../foundation/sounds/output";
import { setSoundSettings } from "../foundation/sounds/rules";
import { App } from "./App";
import { BrokenOverlay, Overlay } from "./Overlay";
import { pageMark } from "./pageMark";

const mark = pageMark(location.hash, nimbro);
const isOverlay = mark === "overlay";
if (mark) document.documentElement.classList.add(mark);
if (mark === "has-titlebar") startTitleBarColor();
if (isOverlay) startOverlay();

// Ahead of the first text, which would else be laid out twice: first in a font of the system.
// A letter of each of a font's two files: for one that is missing, every size asks for a stand-in.
for (const font of ['1em "DM Sans Variable"', '600 1em "Outfit"']) {
  document.fonts.load(font, "aĀ").catch(() => {});
}

startErrorReports();
startAppearance();
startPointerFocus();
startDoubleClicks();
startScrollbars();
startMotion();
startConnection();
startSoundUnlock();

useAppSettings.subscribe((settings) => {
  if (!settings) return;
  setSoundSettings(settings.sounds);
  setNotificationSettings(settings.notifications);
});
startAppSettings();

// The window would open a file that is dropped where no screen takes it.
for (const type of ["dragover", "drop"]) {
  window.addEventListener(type, (event) => event.preventDefault());
}

// At once: it is the first drawing that asks who is signed in.
flushSync(() =>
  createRoot(document.getElementById("root") as HTMLElement).render(
    isOverlay ? (
      <ErrorBoundary where="overlay" fallback={<BrokenOverlay />}>
        <Overlay />
      </ErrorBoundary>
    ) : (
      <ErrorBoundary where="app">
        <App />
      </ErrorBoundary>
    ),
  ),
);
