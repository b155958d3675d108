/*
 * Lets the user choose between an open microphone and push to talk. The choice lives in the call
 * preferences, so picking an option changes inputMode there and comes back through the hook. The
 * rows for the key and its sound are shown only under push to talk.
 */
import { Segmented } from "../../foundation/controls/Segmented";
import { setCallPrefs, useCallPrefs } from "../../foundation/devices/callPrefs";
import { isTouch } from "../../foundation/platform";
import { Row } from "../../foundation/rows/Row";
import { Card, Section } from "../../foundation/rows/Section";
import { TalkKeyRow } from "./TalkKeyRow";
import { TalkSoundRow } from "./TalkSoundRow";

/** Whether the microphone of a call is open, or waits for a key. */
export function InputModeSection() {
  const inputMode = useCallPrefs((prefs) => prefs.inputMode);
  // On a touch device a stored "ptt" still shows the section, since it is the way back to an open
  // microphone. Once "open" is picked there, the section disappears.
  const isPushed = inputMode === "ptt";
  // There is no key to hold on a phone.
  if (isTouch && !isPushed) return null;
  return (
    <Section title="Input mode">
      <Card>
        <Row
          label="How your microphone turns on"
          about={
            isPushed
              ? "Your mic is off in calls until you hold your push-to-talk key."
              : "Your mic is on in calls until you mute it."
          }
        >
          {() => (
            <Segmented
              label="Input mode"
              options={[
                { value: "open", label: "Open mic" },
                { value: "ptt", label: "Push to talk" },
              ]}
              value={inputMode}
              onChange={(next) => setCallPrefs({ inputMode: next })}
            />
          )}
        </Row>
        {isPushed && <TalkKeyRow />}
        {isPushed && <TalkSoundRow />}
      </Card>
    </Section>
  );
}
