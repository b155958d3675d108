/*
 * Tests the microphone by showing its level on a bar. The button flips isOn, and an effect opens
 * the microphone with the current preferences, follows the level of its stream and undoes both on
 * cleanup. The level bypasses React state and is written straight to the meter element.
 */
import { useEffect, useRef, useState } from "react";
import { Button } from "../../foundation/controls/Button";
import { useCallPrefs } from "../../foundation/devices/callPrefs";
import { holdCapture } from "../../foundation/devices/holdCapture";
import { openMicrophone } from "../../foundation/devices/microphone";
import { privacySettingsPath } from "../../foundation/platform";
import { Row } from "../../foundation/rows/Row";
import styles from "./MicTest.module.css";
import { followLevel } from "./micLevel";

const PROBLEM = `Nimbro can't hear your microphone. Check ${privacySettingsPath("Microphone")}.`;

/**
 * Spread onto the meter as its starting attributes. They don't change between renders, so React
 * leaves the value written by show alone.
 */
const METER = {
  role: "meter",
  "aria-label": "Microphone level",
  "aria-valuemin": 0,
  "aria-valuemax": 100,
  "aria-valuenow": 0,
};

/** Hears what a call would send. `onOpen` is told when the microphone is there. */
export function MicTest({ onOpen }: { onOpen: () => void }) {
  // Taken whole, since opening the microphone depends on them: when they change during a test, the
  // effect closes it and opens it again with the new ones.
  const prefs = useCallPrefs();
  const [isOn, setOn] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const meter = useRef<HTMLDivElement>(null);

  useEffect(() => {
    if (!isOn) return;
    // It changes with each frame, which is too often for React.
    function show(level: number): void {
      // A level of 0.426 becomes 43, used both for the spoken value and for the width as "43%".
      const percent = Math.round(level * 100);
      meter.current?.setAttribute("aria-valuenow", String(percent));
      meter.current?.style.setProperty("--level", `${percent}%`);
    }
    // Does nothing until a stream arrives, so cleanup may call it even if the microphone never
    // opened.
    let stopLevel = () => {};
    const close = holdCapture(
      openMicrophone(prefs),
      (stream) => {
        stopLevel = followLevel(stream, show);
        setFailed(false);
        onOpen();
      },
      () => setFailed(true),
    );
    return () => {
      close();
      stopLevel();
      // Comes after stopLevel, so that no later frame overwrites the zero and the bar rests empty.
      show(0);
    };
  }, [isOn, prefs, onOpen]);

  const about = isOn
    ? "Say something. The bar moves when Nimbro hears you."
    : "Check that Nimbro can hear you.";
  return (
    <Row
      wide
      label="Mic test"
      about={!hasFailed && about}
      problem={hasFailed ? PROBLEM : undefined}
    >
      {() => (
        <div className={styles.test}>
          <div ref={meter} {...METER} className={styles.meter} />
          <Button small look="quiet" onClick={({ detail }) => detail < 2 && setOn(!isOn)}>
            {isOn ? "Stop" : "Test mic"}
          </Button>
        </div>
      )}
    </Row>
  );
}
