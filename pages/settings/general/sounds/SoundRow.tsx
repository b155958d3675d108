/*
 * Draws the row for one event: a select for its sound and a button that plays or stops it. The
 * choice is read from and written to the app's settings here, but what is playing belongs to the
 * parent, which gets told through `onToggle` and `onChange`.
 */
import { SOUND_CHOICES, type SoundEvent, type SoundSettings } from "../../../../bridge/sounds";
import { changeAppSettings, useAppSettings } from "../../../foundation/appSettings";
import { IconButton } from "../../../foundation/controls/IconButton";
import { Select } from "../../../foundation/controls/Select";
import { MediaPlayIcon, MediaStopIcon } from "../../../foundation/icons/watching";
import { Row } from "../../../foundation/rows/Row";
import { soundOf } from "../../../foundation/sounds/catalogue";
import type { SoundText } from "./soundRows";

/**
 * A choice with no entry in the catalogue is labelled "None".
 */
const optionsOf = (event: SoundEvent) =>
  SOUND_CHOICES[event].map((value) => ({ value, label: soundOf(value)?.label ?? "None" }));

interface Props extends SoundText {
  playing: boolean;
  onToggle: () => void;
  /** Another sound is about to be chosen. */
  onChange: () => void;
}

/** What an event sounds like, and a way to hear it. */
export function SoundRow({ event, label, about, playing, onToggle, onChange }: Props) {
  // Undefined before the settings load, which disables both controls. With "none" the select still
  // works, but there is nothing to play.
  const choice = useAppSettings((settings) => settings?.sounds[event]);

  function choose(next: string): void {
    // Comes before the save, so the parent can stop the old sound while this row still counts as
    // playing.
    onChange();
    const sounds: Partial<SoundSettings> = { [event]: next };
    void changeAppSettings({ sounds });
  }

  // Joined with the label for screen readers, as in "Stop Ringtone"; the tooltip has the verb
  // alone.
  const act = playing ? "Stop" : "Play";
  return (
    <Row label={label} about={about} place={`sound-${event}`}>
      {(control) => (
        <>
          <Select
            {...control}
            options={optionsOf(event)}
            value={choice ?? "none"}
            disabled={!choice}
            onChange={choose}
          />
          <IconButton
            label={`${act} ${label}`}
            title={act}
            disabled={!choice || choice === "none"}
            onClick={onToggle}
          >
            {playing ? <MediaStopIcon size={16} /> : <MediaPlayIcon size={16} />}
          </IconButton>
        </>
      )}
    </Row>
  );
}
