import "../foundation/look/base.css";
import { createRoot } from "react-dom/client";
import { nimbro } from "../foundation/bridge";
import { startConnection } from "../foundation/connection";
import { ErrorBoundary } from "../foundation/ErrorBoundary";
import { startAppearance } from "../foundation/look/appearance";
import { setSoundSettings } from "../foundation/sounds/playback";
import { App } from "./App";
import { pageMark } from "./pageMark";

const mark = pageMark(location.hash, nimbro);
const isOverlay = mark === "overlay";
if (mark) document.documentElement.classList.add(mark);

startAppearance();
startConnection();

void nimbro.app.getSettings().then((settings) => {
  if (settings) setSoundSettings(settings.sounds);
});

// The window would open a file that is dropped where no screen takes it.
for (const type of ["dragover", "drop"]) {
  window.addEventListener(type, (event) => event.preventDefault());
}

createRoot(document.getElementById("root") as HTMLElement).render(
  <ErrorBoundary where={isOverlay ? "overlay" : "app"}>{!isOverlay && <App />}</ErrorBoundary>,
);
