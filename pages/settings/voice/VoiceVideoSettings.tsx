/*
 * Lays out the voice and video settings: devices, input mode, camera, call controls and voice
 * processing. Nearly all of it reads from and writes to the shared call preferences, and each
 * control sets just its own field, so there is nothing to save at the end. The device lists come
 * from useDevices. Its look function is handed to the microphone test and the camera preview,
 * which call it once their device is open, because only then may the browser reveal device names.
 */
import type { User } from "../../../bridge/records/User";
import { Segmented } from "../../foundation/controls/Segmented";
import { setCallPrefs, useCallPrefs } from "../../foundation/devices/callPrefs";
import { DeviceSelect } from "../../foundation/devices/DeviceSelect";
import { useDevices } from "../../foundation/devices/useDevices";
import { Row } from "../../foundation/rows/Row";
import { Card, Section, Sections } from "../../foundation/rows/Section";
import { SwitchRow } from "../../foundation/rows/SwitchRow";
import { CameraPreview } from "./CameraPreview";
import { InputModeSection } from "./InputModeSection";
import { MicTest } from "./MicTest";
import { SpeakersRow } from "./SpeakersRow";

/**
 * Looked up by prefs.callControls, so the keys must match the option values "hover" and "always"
 * of the control below; a new option needs its text here too.
 */
const CALL_CONTROLS = {
  hover:
    "In full frame and full screen, the buttons fade away until you move the mouse over the call.",
  always: "The buttons always show, even in full frame and full screen.",
};

/**
 * Each entry becomes one switch. Its key does two jobs: it names the preference to read and write,
 * and it serves as the React key. The const assertion keeps the keys as literal types, which is
 * what lets prefs[key] be checked; with plain strings that lookup wouldn't be typed. The rest of
 * an entry is spread onto the row, so label and about must keep the names of the row's props.
 */
const PROCESSING = [
  {
    key: "noiseSuppression",
    label: "Noise suppression",
    about: "Filters out background noise like fans, keyboards and barking dogs.",
  },
  {
    key: "echoCancellation",
    label: "Echo cancellation",
    about:
      "Stops the other person hearing themselves through your speakers. Keep it on unless you're wearing headphones and want the clearest sound.",
  },
  {
    key: "autoGainControl",
    label: "Automatic volume",
    about: "Evens out how loud you sound, whether you lean in or sit back.",
  },
] as const;

/** The devices of calls, and what is done to one's voice. A running call follows each choice. */
export function VoiceVideoSettings({ me }: { me: User }) {
  // Read whole rather than field by field, as this page uses many of them; a change to a
  // preference therefore renders the page again.
  const prefs = useCallPrefs();
  // look is a dependency of the effects in MicTest and CameraPreview, so it has to stay the same
  // function between renders. A new one each time would close and reopen a running microphone or
  // camera.
  const { mics, speakers, cameras, look } = useDevices();
  // Browsers leave device labels empty until access has been granted. One nameless microphone or
  // camera is enough to show the hint: with mics not yet known and a single camera labelled "",
  // this is true. Lists that are still undefined count as empty, so no hint appears before the
  // devices are known. Speakers are left out, since the hint speaks only of the mic and the
  // camera.
  const hasUnnamed = [...(mics ?? []), ...(cameras ?? [])].some(({ label }) => !label);
  return (
    <Sections>
      <Section title="Microphone and speakers">
        <Card>
          <Row
            label="Microphone"
            about={hasUnnamed && "Test your mic or preview your camera to see their names."}
          >
            {(control) => (
              <DeviceSelect
                {...control}
                kind="Microphone"
                devices={mics}
                chosen={prefs.micId}
                onChoose={(micId) => setCallPrefs({ micId })}
              />
            )}
          </Row>
          <MicTest onOpen={look} />
          <SpeakersRow speakers={speakers} />
        </Card>
      </Section>
      <InputModeSection />
      <Section title="Camera">
        <Card>
          <Row label="Camera">
            {(control) => (
              <DeviceSelect
                {...control}
                kind="Camera"
                devices={cameras}
                chosen={prefs.cameraId}
                onChoose={(cameraId) => setCallPrefs({ cameraId })}
              />
            )}
          </Row>
          <CameraPreview me={me} onOpen={look} />
          <SwitchRow
            label="Mirror my camera"
            about="Shows you like a mirror. The other person always sees you the right way round."
            on={prefs.mirrorCamera}
            onChange={(mirrorCamera) => setCallPrefs({ mirrorCamera })}
          />
        </Card>
      </Section>
      <Section title="During calls">
        <Card>
          <Row wide label="Call controls" about={CALL_CONTROLS[prefs.callControls]}>
            {() => (
              <Segmented
                label="Call controls"
                options={[
                  { value: "hover", label: "Show when hovering" },
                  { value: "always", label: "Always show" },
                ]}
                value={prefs.callControls}
                onChange={(callControls) => setCallPrefs({ callControls })}
              />
            )}
          </Row>
        </Card>
      </Section>
      <Section title="Voice processing">
        <Card>
          {PROCESSING.map(({ key, ...row }) => (
            <SwitchRow
              key={key}
              {...row}
              on={prefs[key]}
              onChange={(on) => setCallPrefs({ [key]: on })}
            />
          ))}
        </Card>
      </Section>
    </Sections>
  );
}
