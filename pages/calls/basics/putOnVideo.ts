import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { WatchControl, WatchStart } from "../../../bridge/records/Watch";
import { answerOf, perSession } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { clearProblem, showProblem, useCalls } from "./store";

/** What was last told of a video that somebody can't see. */
const memory = perSession(() => ({ problem: "", videoId: "" }));

/** Takes back what was told of a video once another is on, or none. */
export function forgetOtherVideo(videoId = ""): void {
  const told = memory();
  if (!told.problem || told.videoId === videoId) return;
  if (useCalls.getState().current?.problem === told.problem) clearProblem();
  told.problem = "";
}

/** Has everybody in a call watch what lies behind a link. A refusal is for the caller to show. */
export async function putOnVideo(
  callId: string,
  link: string,
  control?: WatchControl,
): Promise<ApiResult<WatchStart> | null> {
  const result = await answerOf(nimbro.watch.start(callId, link, control));
  const { current } = useCalls.getState();
  if (result?.ok && result.data.someoneNeedsUpdate && current?.call?.id === callId) {
    const place = current.chat.kind === "nebula" ? "here" : "in the call";
    const problem = `Someone ${place} needs to update Nimbro to see this video.`;
    const told = memory();
    told.problem = problem;
    told.videoId = result.data.watch?.videoId ?? "";
    showProblem(problem);
  }
  return result;
}
