// Watching together what a live alert leads to.
import { putOnVideo } from "../../../calls/basics/putOnVideo";
import type { CurrentCall } from "../../../calls/basics/records";
import { useCalls } from "../../../calls/basics/store";
import { perSession } from "../../../foundation/answers/session";
import { showToast } from "../../../foundation/toast";
import type { CxPlace } from "../../basics/ways/phase";
import { joinNebula } from "../joinNebula";

/** Who gets into the voice nebula later than this has something else in mind. */
const WAIT_MAX_MS = 60_000;

interface Asked {
  link: string;
  nebulaId: string;
  at: number;
}

const memory = perSession((ended) => {
  const stop = useCalls.subscribe(({ current }, before) => {
    if (current !== before.current) void startAsked(current);
  });
  ended.addEventListener("abort", stop);
  return { asked: null as Asked | null };
});

/** What can be watched in is a call that has got through. */
const callOf = (current: CurrentCall | null) =>
  current?.phase === "connected" ? current.call : null;

async function start(callId: string, link: string): Promise<void> {
  const result = await putOnVideo(callId, link, "everyone");
  if (result?.ok === false) showToast(result.message);
}

async function startAsked(current: CurrentCall | null): Promise<void> {
  const { asked } = memory();
  const call = callOf(current);
  if (!asked || !call || current?.chat.nebula?.nebulaId !== asked.nebulaId) return;
  memory().asked = null;
  if (performance.now() - asked.at < WAIT_MAX_MS) await start(call.id, asked.link);
}

/** In the call that I am in, unless the link is for a voice nebula: then I join that first. */
export async function watchTogether(
  link: string,
  place: { constellationId: string; nebulaId: string } | null,
  onEnter: (place: CxPlace) => void,
): Promise<void> {
  const { current } = useCalls.getState();
  const call = callOf(current);
  if (call && (!place || current?.chat.nebula?.nebulaId === place.nebulaId)) {
    await start(call.id, link);
  } else if (place) {
    const { constellationId, nebulaId } = place;
    memory().asked = { link, nebulaId, at: performance.now() };
    joinNebula(constellationId, nebulaId, onEnter);
  } else {
    showToast("Join a voice nebula first, then press Watch together.");
  }
}
