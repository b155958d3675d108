import type { WatchPreview, WatchState, WatchUpdate } from "../../../bridge/records/Watch";
import type { Route } from "../http/route";
import { api, type Call, fixed } from "../http/signedIn";

const VIDEO = { title: "Fireflies at dusk", channel: "Night Garden" };

const update = (callId: string, watch: WatchState | null): WatchUpdate => ({
  callId,
  watch,
  serverNow: Date.now(),
});

const nothingPlays = ({ params }: Call<"/:id">) => update(params.id, null);

const videoWaits = ({ me, params }: Call<"/:id">) =>
  update(params.id, {
    ...VIDEO,
    callId: params.id,
    site: "youtube",
    videoId: "fireflies01",
    live: false,
    durationSec: 180,
    startedBy: me.id,
    control: "everyone",
    playing: false,
    position: 0,
    at: Date.now(),
    last: null,
    seq: 1,
  });

/** Plain records: every link is the same video, which stands at its start. Nothing is kept. */
export const watch: Route[] = [
  api("GET /calls/:id/watch", nothingPlays),
  api("POST /calls/:id/watch", videoWaits),
  api("POST /calls/:id/watch/control", videoWaits),
  api("POST /calls/:id/watch/settings", videoWaits),
  api("DELETE /calls/:id/watch", nothingPlays),
  ...fixed({
    "GET /calls/watch/preview": { ...VIDEO, thumbnailUrl: null } satisfies WatchPreview,
    "POST /calls/:id/watch/report": {},
    "POST /calls/:id/watch/react": {},
  }),
];
