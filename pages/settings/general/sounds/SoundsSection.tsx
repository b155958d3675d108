/*
 * Lays out the sound settings: first the main switch and volume, then a card for each group in
 * SOUND_GROUPS. The rows share one preview, held here, so that starting a sound in one row shows
 * in all the others. The row for outgoing calls is followed by a second volume, for ringing.
 */
import { Fragment } from "react";
import { changeAppSettings, useAppSettings } from "../../../foundation/appSettings";
import { Card, Section, Subtitle } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { SoundRow } from "./SoundRow";
import { SOUND_GROUPS } from "./soundRows";
import { usePreview } from "./usePreview";
import { VolumeRow } from "./VolumeRow";

export function SoundsSection() {
  const enabled = useAppSettings((settings) => settings?.sounds.enabled);
  // Call this once for the whole section: with a state for each row, two rows could both claim to
  // be playing.
  const { playing, toggle, stop } = usePreview();
  // Choosing a new sound stops the preview only if that same row is playing, so a change to
  // "Ringtone" leaves a playing "Message sound" alone. The ringing volume hangs on the "outgoing"
  // event and would vanish with that row.
  return (
    <Section title="Sounds">
      <Card>
        <SwitchRow
          label="Notification sounds"
          about="Turn this off to mute every Nimbro sound at once."
          on={enabled}
          onChange={(enabled) => changeAppSettings({ sounds: { enabled } })}
        />
        <VolumeRow
          which="volume"
          label="Volume"
          about="How loud every Nimbro sound plays."
          place="volume"
        />
      </Card>
      {SOUND_GROUPS.map(({ label, rows }) => (
        <Fragment key={label}>
          <Subtitle>{label}</Subtitle>
          <Card>
            {rows.map((row) => (
              <Fragment key={row.event}>
                <SoundRow
                  {...row}
                  playing={row.event === playing}
                  onToggle={() => toggle(row.event)}
                  onChange={() => row.event === playing && stop()}
                />
                {row.event === "outgoing" && (
                  <VolumeRow
                    which="callVolume"
                    label="Ringing volume"
                    about="The ringtone and outgoing call sound, on top of Volume."
                    place="call-volume"
                  />
                )}
              </Fragment>
            ))}
          </Card>
        </Fragment>
      ))}
    </Section>
  );
}
