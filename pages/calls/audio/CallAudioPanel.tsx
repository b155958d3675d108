import { useId } from "react";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { setCallPrefs, useCallPrefs } from "../../foundation/devices/callPrefs";
import { DeviceSelect } from "../../foundation/devices/DeviceSelect";
import { useDevices } from "../../foundation/devices/useDevices";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { Popover } from "../../foundation/layers/Popover";
import { setCallVolume, useCallAudio } from "../basics/callAudio";
import styles from "./CallAudioPanel.module.css";
import { PersonVolume } from "./PersonVolume";
import { VolumeSlider } from "./VolumeSlider";

interface Props {
  /** Whose volume can be set. */
  people: readonly User[];
  /** The button that opens and closes it. */
  opener: Element;
  onClose: () => void;
}

/** Devices and volumes, above the button that opens it. */
export function CallAudioPanel({ people, opener, onClose }: Props) {
  const id = useId();
  const { mics, speakers } = useDevices();
  const { micId, speakerId } = useCallPrefs();
  const volume = useCallAudio((audio) => audio.volume);
  return (
    <Popover
      at={opener}
      side="above"
      align="middle"
      label="Call audio"
      className={styles.panel}
      onClose={onClose}
    >
      <div className={styles.row}>
        <label htmlFor={`${id}-mic`}>Microphone</label>
        <DeviceSelect
          id={`${id}-mic`}
          kind="Microphone"
          devices={mics}
          chosen={micId}
          onChoose={(micId) => setCallPrefs({ micId })}
        />
      </div>
      <div className={styles.row}>
        <label htmlFor={`${id}-speakers`}>Speakers</label>
        <DeviceSelect
          id={`${id}-speakers`}
          kind="Speakers"
          devices={speakers}
          chosen={speakerId}
          onChoose={(speakerId) => setCallPrefs({ speakerId })}
        />
      </div>
      <div className={styles.row}>
        <span>Call volume</span>
        <VolumeSlider data-autofocus label="Call volume" value={volume} onChange={setCallVolume} />
      </div>
      {people.length > 0 && (
        <>
          <h2 className={styles.people}>Each person</h2>
          <ul>
            {people.map((person) => (
              <PersonRow key={person.id} person={person} />
            ))}
          </ul>
        </>
      )}
      <p>Only changes what you hear. Remembered on this computer.</p>
    </Popover>
  );
}

function PersonRow({ person }: { person: User }) {
  const { id, displayName, avatarVersion } = person;
  return (
    <li className={styles.row}>
      <span className={styles.person} title={displayName}>
        <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={26} />
        <span>
          <EmojiText text={displayName} />
        </span>
      </span>
      <PersonVolume person={person} />
    </li>
  );
}
