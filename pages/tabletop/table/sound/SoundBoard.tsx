import { useEffect, useRef } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Labelled } from "../../../foundation/controls/Labelled";
import { Slider } from "../../../foundation/controls/Slider";
import { useBriefly } from "../../../foundation/useBriefly";
import { useCf, useCfStore } from "../../basics/cf";
import { BUILTIN_SOUNDS } from "../../basics/sound/builtinSounds";
import { setSoundVolume, useSoundVolume } from "../../basics/sound/soundPlayer";
import { PanelHead } from "../PanelHead";
import { Pad } from "./Pad";
import styles from "./SoundsPanel.module.css";
import { deleteSound, loadSounds, playForAll, uploadSound, useSounds } from "./tableSounds";

const PLAYING_MS = 2500;

export function SoundBoard() {
  const cf = useCfStore();
  const [busy, run] = useBusy();
  return (
    <section>
      <PanelHead title="Sound board">
        <Button
          look="quiet"
          small
          disabled={busy}
          aria-busy={busy}
          onClick={() => void run(() => uploadSound(cf))}
        >
          + Upload a sound
        </Button>
      </PanelHead>
      <Pads />
      <p>
        Built-in sounds are made by Nimbro; yours are uploads you have the rights to. Up to 15
        seconds; everyone hears it over the music.
      </p>
      <Labelled label="Sounds volume here">{(id) => <Volume id={id} />}</Labelled>
    </section>
  );
}

function Pads() {
  const cf = useCfStore();
  const campaignId = useCf(({ ctl }) => ctl.campaignId);
  const { data } = useSounds(campaignId);
  useEffect(() => void loadSounds(campaignId), [campaignId]);
  const [playing, show] = useBriefly<string>(PLAYING_MS);
  const newest = useRef("");

  /** Of several quick presses, only the last is marked. */
  async function play(id: string, sound: Parameters<typeof playForAll>[1]): Promise<void> {
    newest.current = id;
    if ((await playForAll(cf, sound)) && newest.current === id) show(id);
  }

  return (
    <ul aria-label="Sounds" className={styles.pads}>
      {BUILTIN_SOUNDS.map(({ id, name }) => (
        <Pad
          key={id}
          name={name}
          line="built in"
          isPlaying={playing === id}
          onPlay={() => void play(id, { builtin: id })}
        />
      ))}
      {data?.sounds.map(({ id, name }) => (
        <Pad
          key={id}
          name={name}
          line="yours"
          isPlaying={playing === id}
          onPlay={() => void play(id, { soundId: id })}
          onDelete={() => void deleteSound(cf, id)}
        />
      ))}
    </ul>
  );
}

const Volume = ({ id }: { id: string }) => (
  <Slider id={id} max={1} step={0.05} live value={useSoundVolume()} onChange={setSoundVolume} />
);
