// The music that plays for the whole table.
import type { MusicState } from "../../../../bridge/records/tabletop/TableState";
import { nothing, orNull, shape } from "../../../../bridge/shape";
import { answerOf } from "../../../foundation/answers/session";
import type { Cf } from "../cf";
import { api } from "../client";
import { AUDIO_ACCEPT, nameOfFile, pickFile, uploadFile } from "../files";
import { music, track } from "../shapes/table";

const TITLE_MAX = 120;

export type MusicStep =
  | { op: "play"; trackId?: string; position?: number }
  | { op: "pause" | "stop" }
  | { op: "seek"; volume: number }
  | { op: "seek"; loop: boolean };

const answered = shape<{ music: MusicState | null }>({ music: orNull(music) });

/** What is set shows at once; where a track is, only the server knows. */
export async function playMusic(cf: Cf, step: MusicStep): Promise<void> {
  const { ctl, say } = cf.getState();
  const path = `/campfire/campaigns/${ctl.campaignId}/music`;
  const { op, ...settings } = step;
  await ctl.change<{ music: MusicState | null }>(
    "music",
    {
      show: (t) => (op === "seek" && t.music ? { ...t, music: { ...t.music, ...settings } } : t),
      send: () => api.post(path, answered, step),
      take: (t, news) => ({ ...t, ...news }),
    },
    say,
  );
}

/** An upload may take minutes, and goes on while its game master looks at something else. */
export async function uploadTrack(cf: Cf): Promise<void> {
  const { ctl, say } = cf.getState();
  const file = await pickFile(AUDIO_ACCEPT);
  if (!file) return;
  const uploaded = await answerOf(uploadFile(ctl.campaignId, "audio", file), say);
  if (!uploaded?.ok) return;
  const title = nameOfFile(file, TITLE_MAX).trim() || "Untitled track";
  const path = `/campfire/campaigns/${ctl.campaignId}/tracks`;
  const made = await answerOf(api.post(path, track, { fileId: uploaded.data.id, title }), say);
  if (!made?.ok) return;
  ctl.add((t) =>
    t.tracks.some(({ id }) => id === made.data.id) ? t : { ...t, tracks: [...t.tracks, made.data] },
  );
}

export async function deleteTrack(cf: Cf, id: string): Promise<void> {
  const { ctl, say } = cf.getState();
  await ctl.change(
    `track ${id}`,
    {
      send: () => api.del(`/campfire/tracks/${id}`, nothing),
      take: (t) => ({ ...t, tracks: t.tracks.filter((each) => each.id !== id) }),
    },
    say,
  );
}
