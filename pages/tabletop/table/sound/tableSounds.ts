// The short sounds that the game master plays for everybody, and those of their own.

import { tableSounds } from "../../../../bridge/records/tabletop/TableSound";
import { nothing } from "../../../../bridge/shape";
import { keptCopies } from "../../../foundation/answers/keptCopy";
import { answerOf } from "../../../foundation/answers/session";
import { cut } from "../../../foundation/text/cut";
import type { Cf } from "../../basics/cf";
import { api } from "../../basics/client";
import { AUDIO_ACCEPT, nameOfFile, pickFile, uploadFile } from "../../basics/files";

const NAME_MAX = 40;
/** Each computer makes of it what its person has chosen. */
const VOLUME = 0.7;

const copies = keptCopies({
  name: "sounds",
  ask: (campaignId) => api.get(`/campfire/campaigns/${campaignId}/sounds`, tableSounds),
});

/** By the campaign's id. */
export const useSounds = copies.useKept;
export const loadSounds = (campaignId: string) => copies.of(campaignId).load();

/** They overlap, so that none waits for the one before it. Answers whether it plays. */
export async function playForAll(
  cf: Cf,
  sound: { builtin: string } | { soundId: string },
): Promise<boolean> {
  const { ctl, say } = cf.getState();
  const path = `/campfire/campaigns/${ctl.campaignId}/sound`;
  const answer = await answerOf(api.post(path, nothing, { ...sound, volume: VOLUME }), say);
  return answer?.ok === true;
}

/** Goes on while its game master looks at another tab. */
export async function uploadSound(cf: Cf): Promise<void> {
  const { ctl, say } = cf.getState();
  const file = await pickFile(AUDIO_ACCEPT);
  if (!file) return;
  say("Uploading the sound…");
  const stored = await answerOf(uploadFile(ctl.campaignId, "audio", file), say);
  if (!stored?.ok) return;
  const sounds = copies.of(ctl.campaignId);
  const sound = { fileId: stored.data.id, name: cut(nameOfFile(file), NAME_MAX) };
  const path = `/campfire/campaigns/${ctl.campaignId}/sounds`;
  const added = await sounds.write(api.post(path, nothing, sound), say);
  if (!added?.ok) return;
  say("Sound ready.");
  await sounds.load();
}

export async function deleteSound(cf: Cf, soundId: string): Promise<void> {
  const { ctl, say } = cf.getState();
  const sounds = copies.of(ctl.campaignId);
  await sounds.change(soundId, {
    show: (old) => old && { sounds: old.sounds.filter(({ id }) => id !== soundId) },
    send: () => api.del(`/campfire/sounds/${soundId}`, nothing),
    tell: say,
  });
  await sounds.load();
}
