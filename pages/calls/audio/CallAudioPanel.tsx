import { useId } from "react";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Select } from "../../foundation/controls/Select";
import { setCallPrefs, useCallPrefs } from "../../foundation/devices/callPrefs";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { Popover } from "../../foundation/layers/Popover";
import { setCallVolume, useCallAudio } from "../basics/callAudio";
import styles from "./CallAudioPanel.module.css";
import { PersonVolume } from "./PersonVolume";
import { useAudioDevices } from "./useAudioDevices";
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
  const { mics, speakers } = useAudioDevices();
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
      <DeviceChoice
        name="Microphone"
        devices={mics}
        chosen={micId}
        onChoose={(id) => setCallPrefs({ micId: id })}
      />
      <DeviceChoice
        name="Speakers"
        devices={speakers}
        chosen={speakerId}
        onChoose={(id) => setCallPrefs({ speakerId: id })}
      />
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

interface DeviceChoiceProps {
  name: string;
  devices: readonly MediaDeviceInfo[];
  chosen: string;
  onChoose: (id: string) => void;
}

function DeviceChoice({ name, devices, chosen, onChoose }: DeviceChoiceProps) {
  const id = useId();
  const named = devices.map(({ deviceId, label }, index) => ({
    value: deviceId,
    label: label || `${name} ${index + 1}`,
  }));
  // One that is unplugged is chosen still, but the system's own takes its place.
  const isThere = named.some(({ value }) => value === chosen);
  return (
    <div className={styles.row}>
      <label htmlFor={id}>{name}</label>
      <Select
        id={id}
        options={[{ value: "", label: "Default" }, ...named]}
        value={isThere ? chosen : ""}
        onChange={onChoose}
      />
    </div>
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
