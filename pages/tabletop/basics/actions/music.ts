// The music that plays for the whole table.
import type { MusicState } from "../../../../bridge/records/tabletop/TableState";
import { orNull, shape } from "../../../../bridge/shape";
import type { Cf } from "../cf";
import { cf as api } from "../client";
import { music } from "../shapes/table";

export type MusicStep =
  | { op: "play"; trackId?: string; position?: number }
  | { op: "pause" | "stop" }
  | { op: "seek"; volume: number }
  | { op: "seek"; loop: boolean };

const answered = shape<{ music: MusicState | null }>({ music: orNull(music) });

export async function playMusic(cf: Cf, step: MusicStep): Promise<void> {
  const { ctl, say } = cf.getState();
  const path = `/campfire/campaigns/${ctl.campaignId}/music`;
  await ctl.change<{ music: MusicState | null }>(
    "music",
    { send: () => api.post(path, answered, step), take: (t, news) => ({ ...t, ...news }) },
    say,
  );
}
