import type { Nebula } from "../../../../bridge/records/constellations/Nebula";

/** A voice nebula: who is in it, and for those who are, what they hear and see. Made anew for each. */
export function VoiceStage(_: { nebula: Nebula }) {
  return null;
}
