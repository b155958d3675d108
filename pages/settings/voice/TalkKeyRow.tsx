/*
 * Shows the push-to-talk key and lets the user replace it. The button turns capturing on, which
 * starts an effect that listens through captureTalkKey until a usable key, a cancel or an unmount
 * ends it. A usable key is saved to the call preferences, from which the label is read back.
 */
import { useEffect, useState } from "react";
import { Button } from "../../foundation/controls/Button";
import { KeyCap } from "../../foundation/controls/KeyCap";
import { setCallPrefs, useCallPrefs } from "../../foundation/devices/callPrefs";
import { isMac, isWeb } from "../../foundation/platform";
import { Row } from "../../foundation/rows/Row";
import { captureTalkKey } from "./captureTalkKey";

const REFUSED = "That key can't be used. Try another key or a mouse side button.";
const CAPTURING = "Press a key or a mouse side button… (Esc to cancel)";

/**
 * A browser tab gets key events only while it has focus, so the web text promises less than the
 * desktop ones.
 */
function whereItWorks(): string {
  if (isWeb) {
    return "Works while this Nimbro tab is in front (browsers can't hear keys pressed in other apps).";
  }
  return isMac
    ? "Works while other apps are in front, once Nimbro is allowed under Privacy & Security → Accessibility."
    : "Works while games and other apps are in front. Games run as administrator need Nimbro run as administrator too.";
}

/** The push-to-talk key, which is changed by pressing another. */
export function TalkKeyRow() {
  const pttLabel = useCallPrefs((prefs) => prefs.pttLabel);
  const [isCapturing, setCapturing] = useState(false);
  const [isRefused, setRefused] = useState(false);

  useEffect(() => {
    if (!isCapturing) return;
    // What it returns serves as the effect's cleanup, so the listening ends when isCapturing falls
    // or the row goes away.
    return captureTalkKey(
      (binding) => {
        setRefused(!binding);
        // A refused key leaves isCapturing true: the row shows the refusal and waits for another
        // key. A good one after it clears the refusal first.
        if (!binding) return;
        // Key and label are stored together, so the cap always names the key that is in force.
        setCallPrefs({ pttKey: binding.key, pttLabel: binding.label });
        setCapturing(false);
      },
      () => setCapturing(false),
    );
  }, [isCapturing]);

  function toggle(): void {
    // Without this, a refusal from the last attempt would greet the next one.
    setRefused(false);
    setCapturing(!isCapturing);
  }

  const prompt = isRefused ? REFUSED : CAPTURING;
  return (
    <Row label="Push-to-talk key" about={isCapturing ? prompt : whereItWorks()}>
      {({ "aria-describedby": about }) => (
        <>
          <KeyCap>{isCapturing ? "…" : pttLabel}</KeyCap>
          <Button
            small
            look="quiet"
            aria-describedby={about}
            onClick={({ detail }) => detail < 2 && toggle()}
          >
            {isCapturing ? "Cancel" : "Change key"}
          </Button>
        </>
      )}
    </Row>
  );
}
