import { soundOf } from "./catalogue";
import { soundFile } from "./files";
import { playDecoded, playFile } from "./output";
import { choiceFor, gainFor, overallGain, soundsAllowed } from "./rules";

/** Rings until the returned function is called. */
export function startLoop(event: "ringtone" | "outgoing"): () => void {
  const sound = soundOf(choiceFor(event));
  return sound ? playDecoded(sound.file, gainFor(event), sound.loop ?? Infinity) : () => {};
}

/** After a call that nobody answered. */
export function playNoAnswer(): void {
  if (soundsAllowed() && overallGain() > 0) playFile(soundFile("no-answer"), overallGain());
}
