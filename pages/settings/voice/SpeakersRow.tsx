import { Button } from "../../foundation/controls/Button";
import { getCallPrefs, setCallPrefs, useCallPrefs } from "../../foundation/devices/callPrefs";
import { DeviceSelect } from "../../foundation/devices/DeviceSelect";
import { Row } from "../../foundation/rows/Row";
import { APP_SOUND_FILES } from "../../foundation/sounds/catalogue";

/** It was asked for, so it plays at full volume whatever the app's sounds are set to. */
async function playTestSound(): Promise<void> {
  const sound = new Audio(APP_SOUND_FILES.chime.file);
  const { speakerId } = getCallPrefs();
  // Without those speakers, or the means to choose them, it comes from the system's own.
  if (speakerId) await sound.setSinkId?.(speakerId).catch(() => {});
  await sound.play().catch(() => {});
}

export function SpeakersRow({ speakers }: { speakers: readonly MediaDeviceInfo[] | undefined }) {
  const speakerId = useCallPrefs((prefs) => prefs.speakerId);
  return (
    <Row label="Speakers" about="Where you hear calls.">
      {(control) => (
        <>
          <Button small look="quiet" onClick={playTestSound}>
            Play test sound
          </Button>
          <DeviceSelect
            {...control}
            kind="Speakers"
            devices={speakers}
            chosen={speakerId}
            onChoose={(id) => setCallPrefs({ speakerId: id })}
          />
        </>
      )}
    </Row>
  );
}
