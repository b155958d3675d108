import type { PttState } from "../basics/records";

/** How push-to-talk stands. `talking` is whether the microphone is on. */
export function PttNote(_props: { ptt: PttState; talking: boolean }) {
  return null;
}
