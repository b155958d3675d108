// Whom a moderator of a voice nebula has muted can't turn the microphone on there, by whatever means.
import type { CallState } from "../../calls/basics/records";
import { useCalls } from "../../calls/basics/store";
import { isMe } from "../../foundation/answers/session";
import { useConstellations } from "./details";

const myNebula = ({ current }: CallState) => current?.chat.nebula;

const isMutedIn = (
  nebula: ReturnType<typeof myNebula>,
  all = useConstellations.getState(),
): boolean =>
  all
    .get(nebula?.constellationId ?? "")
    ?.voice.some(({ nebulaId, muted }) => nebulaId === nebula?.nebulaId && muted.some(isMe)) ??
  false;

export const isHushed = () => isMutedIn(myNebula(useCalls.getState()));

/** Acts on all news of constellations after which I am muted, until the end that comes back. */
export const followHushed = (act: () => void) =>
  useConstellations.subscribe(() => {
    if (isHushed()) act();
  });

/** What the microphone's buttons say then. */
export function useHushed(): string | undefined {
  const nebula = useCalls(myNebula);
  return useConstellations((all) => isMutedIn(nebula, all)) ? "A moderator muted you" : undefined;
}
