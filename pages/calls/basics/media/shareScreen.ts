import type { LocalParticipant, VideoResolution } from "livekit-client";
import { nimbro } from "../../../foundation/bridge";

/** Settles when the picture and its sound are on. What the system refuses throws. */
export async function shareDesktopScreen(
  local: LocalParticipant,
  sourceId: string,
  withSound: boolean,
  resolution?: VideoResolution,
): Promise<void> {
  const support = withSound ? await nimbro.calls.screenSound.support() : "none";
  await nimbro.calls.chooseScreen(sourceId, support === "system");
  await local.setScreenShareEnabled(true, { audio: support === "system", resolution });
}
