/*
 * Collects a title, whether friends are notified and what to share, then starts the broadcast
 * through `goLive`. Outside the web build a source is picked in `ScreenPicker`; in the web build
 * there is none to pick, so null is passed with the choice of sound. Both ways show the same
 * `LiveOptions` and end in `start`.
 */
import { useState } from "react";
import { isWeb } from "../../foundation/platform";
import { readMark, writeMark } from "../../foundation/storage";
import { goLive } from "../basics/myBroadcast";
import { ScreenPicker } from "../sharing/ScreenPicker";
import { GoLiveInBrowser } from "./GoLiveInBrowser";
import { LiveOptions } from "./LiveOptions";

const NOTIFY_KEY = "nimbro.goLive.notify";

interface Props {
  onClose: () => void;
  /** Told why it has not worked, maybe long after this has closed. */
  onProblem: (message: string) => void;
}

/** What friends will see, and what they are told. */
export function GoLiveDialog({ onClose, onProblem }: Props) {
  const [title, setTitle] = useState("");
  // Anything but a stored "off" counts as on, so whoever has never chosen notifies their friends.
  const [notify, setNotify] = useState(() => readMark(NOTIFY_KEY) !== "off");

  function changeNotify(next: boolean): void {
    setNotify(next);
    writeMark(NOTIFY_KEY, next ? "on" : "off");
  }

  async function start(sourceId: string | null, withSound: boolean): Promise<void> {
    // Closing comes before the wait, so this dialog may be gone when `goLive` answers. A failure
    // therefore goes to the parent, not into state here.
    onClose();
    const problem = await goLive(title.trim() || null, sourceId, withSound, notify);
    if (problem) onProblem(problem);
  }

  const options = (
    <LiveOptions title={title} onTitle={setTitle} notify={notify} onNotify={changeNotify} />
  );
  if (isWeb) {
    return (
      <GoLiveInBrowser onStart={(withSound) => start(null, withSound)} onClose={onClose}>
        {options}
      </GoLiveInBrowser>
    );
  }
  return (
    <ScreenPicker
      title="Go live"
      subtitle="Friends can drop in and watch, no call needed. Pick what they'll see."
      confirmLabel="Go live"
      extra={options}
      soundDefault="on"
      onPick={start}
      onClose={onClose}
    />
  );
}
