/*
 * Lets the user pick the push-to-talk sound and hear it. Picking one saves it and plays it at
 * once; the Play button repeats the saved one without changing anything.
 */
import { IconButton } from "../../foundation/controls/IconButton";
import { Select } from "../../foundation/controls/Select";
import { type CallPrefs, setCallPrefs, useCallPrefs } from "../../foundation/devices/callPrefs";
import { MediaPlayIcon } from "../../foundation/icons/watching";
import { Row } from "../../foundation/rows/Row";
import { isPttSound, PTT_SOUNDS, playPtt } from "../../foundation/sounds/pushToTalk";

type Choice = CallPrefs["pttSound"];

/** As long as a short word. */
const HELD_MS = 650;

/**
 * The sounds come from the PTT_SOUNDS table, so one added there that isPttSound accepts shows up
 * here by itself. "none" is no sound in that table and is added last.
 */
const CHOICES: { value: Choice; label: string }[] = [
  ...Object.keys(PTT_SOUNDS)
    .filter(isPttSound)
    .map((value) => ({ value, label: PTT_SOUNDS[value].label })),
  { value: "none", label: "None" },
];

/**
 * Kept outside the component, so a pending release still sounds if the row goes away meanwhile.
 */
let release: ReturnType<typeof setTimeout> | undefined;

/** As if the key were pressed and let go. */
function preview(sound: Choice): void {
  // Drops the release of an earlier preview. With a second press 300 ms after the first, the
  // release due at 650 ms is cancelled and a single one plays at 950 ms.
  clearTimeout(release);
  playPtt(sound, "down", true);
  release = setTimeout(() => playPtt(sound, "up", true), HELD_MS);
}

export function TalkSoundRow() {
  const pttSound = useCallPrefs((prefs) => prefs.pttSound);
  return (
    <Row
      label="Push-to-talk sound"
      about="Plays when you press the key and when you let go. Only you hear it."
    >
      {(control) => (
        <>
          <Select
            {...control}
            options={CHOICES}
            value={pttSound}
            onChange={(next) => {
              setCallPrefs({ pttSound: next });
              // Uses next, as pttSound still holds the old choice in this render.
              preview(next);
            }}
          />
          <IconButton label="Play" disabled={pttSound === "none"} onClick={() => preview(pttSound)}>
            <MediaPlayIcon size={16} />
          </IconButton>
        </>
      )}
    </Row>
  );
}
