import type { User } from "../../../bridge/records/User";
import { isMutedForMe, personVolume, setPersonVolume, useCallAudio } from "../basics/callAudio";
import { MuteForMeButton } from "./MuteForMeButton";
import { VolumeSlider } from "./VolumeSlider";

export const volumeLabel = ({ displayName }: User) => `${displayName}'s volume`;

/** How loud I hear one person, and whether at all. */
export function PersonVolume({ person }: { person: User }) {
  const volume = useCallAudio((audio) => personVolume(person.id, audio));
  const muted = useCallAudio((audio) => isMutedForMe(person.id, audio));
  return (
    <>
      <VolumeSlider
        label={volumeLabel(person)}
        value={volume}
        disabled={muted}
        onChange={(next) => setPersonVolume(person.id, next)}
      />
      <MuteForMeButton person={person} muted={muted} />
    </>
  );
}
