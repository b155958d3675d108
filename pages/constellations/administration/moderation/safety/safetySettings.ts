import type { SafetySettings } from "../../../../../bridge/records/constellations/NightWatch";
import { showToast } from "../../../../foundation/toast";
import { nightWatchApi } from "../../basics/nightWatch/nightWatchApi";
import { pageCopy } from "../../basics/pageCopy";

export const safetyCopy = pageCopy(
  "the safety settings",
  nightWatchApi.safety,
  "constellation:updated",
);

type Changes = Partial<SafetySettings>;

/** What each section of the page takes. */
export interface SafetyProps {
  safety: SafetySettings;
  canChange: boolean;
  onChange: (changes: Changes) => void;
}

/**
 * Shows at once, and is taken back when the server refuses it. `step` tells what is new, and gives the same
 * when it is asked again on top of that.
 */
export async function changeSafety(
  constellationId: string,
  step: (now: SafetySettings) => Changes,
): Promise<void> {
  const copy = safetyCopy.of(constellationId);
  const answer = await copy.change("safety", {
    show: (old) => old && { ...old, safety: { ...old.safety, ...step(old.safety) } },
    send: (newest) => nightWatchApi.setSafety(constellationId, newest ? step(newest.safety) : {}),
    take: (old, { safety }) => old && { ...old, safety },
    tell: showToast,
  });
  if (answer && !answer.ok) void copy.load();
}
