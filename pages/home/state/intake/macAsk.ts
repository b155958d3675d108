// macOS asks for its permission with an app's first notification. That should be a welcome, and
// not the first message, which would be lost behind the question.
import { nimbro } from "../../../foundation/bridge";

const ASKED_KEY = "nimbro.macNotifyAsked";
const ASK_AFTER_MS = 2500;

function askOnce(): void {
  try {
    if (localStorage.getItem(ASKED_KEY)) return;
    localStorage.setItem(ASKED_KEY, "1");
  } catch {
    // Where it can't be remembered, it would come at every start.
    return;
  }
  void nimbro.notifications.test(true);
}

export function startMacAsk(): () => void {
  const timer = nimbro.platform === "darwin" ? setTimeout(askOnce, ASK_AFTER_MS) : undefined;
  return () => clearTimeout(timer);
}
