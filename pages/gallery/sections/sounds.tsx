import { useEffect, useState } from "react";
import { ALERT_SOUNDS, ROW_CHOICES } from "../../../bridge/sounds";
import { Button } from "../../foundation/controls/Button";
import { APP_SOUND_FILES, type SoundId } from "../../foundation/sounds/catalogue";
import { previewSound, stopPreview } from "../../foundation/sounds/preview";
import { isPttSound, PTT_SOUNDS, playPtt } from "../../foundation/sounds/pushToTalk";
import { playNoAnswer } from "../../foundation/sounds/rings";
import { Specimen } from "../Specimen";

const IDS = Object.keys(APP_SOUND_FILES) as SoundId[];

const among = (...lists: (readonly string[])[]) => IDS.filter((id) => lists.flat().includes(id));
const ringing = (kind: "in" | "out") => IDS.filter((id) => APP_SOUND_FILES[id].ring === kind);

const GROUPS = {
  "A message comes": among(ROW_CHOICES.message),
  "A message goes": among(ROW_CHOICES.messageSent),
  "Signing in and out": among(ROW_CHOICES.login, ROW_CHOICES.logout, ["nimbroHum", "dawnHum"]),
  Alerts: among(ALERT_SOUNDS),
  "Incoming rings": ringing("in"),
  "Outgoing rings": ringing("out"),
};

/** By their events, since two of these sounds have the same label. */
const IN_A_CALL = {
  Connected: "whistleUp",
  Ended: "whistleDown",
  "Someone joins": "bubbleIn",
  "Someone leaves": "bubbleOut",
} as const;

function Preview({ id, label = APP_SOUND_FILES[id].label }: { id: SoundId; label?: string }) {
  const [playing, setPlaying] = useState(false);

  function toggle() {
    if (playing) return stopPreview();
    previewSound(id, () => setPlaying(false));
    setPlaying(true);
  }

  return (
    <Button small look={playing ? "glow" : "quiet"} aria-pressed={playing} onClick={toggle}>
      {label}
    </Button>
  );
}

export function Section() {
  useEffect(() => stopPreview, []);

  return (
    <>
      {Object.entries(GROUPS).map(([title, ids]) => (
        <Specimen key={title} title={title}>
          {ids.map((id) => (
            <Preview key={id} id={id} />
          ))}
        </Specimen>
      ))}
      <Specimen title="In a call">
        {Object.entries(IN_A_CALL).map(([label, id]) => (
          <Preview key={id} id={id} label={label} />
        ))}
        <Button small look="quiet" onClick={playNoAnswer}>
          No answer
        </Button>
      </Specimen>
      <Specimen title="Push to talk: hold one down, and let it go">
        {Object.keys(PTT_SOUNDS)
          .filter(isPttSound)
          .map((name) => (
            <Button
              key={name}
              small
              look="quiet"
              onPointerDown={() => playPtt(name, "down", true)}
              onClick={() => playPtt(name, "up", true)}
            >
              {PTT_SOUNDS[name].label}
            </Button>
          ))}
      </Specimen>
    </>
  );
}
