import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { WatchControl, WatchStart } from "../../../bridge/records/Watch";
import { nimbro } from "../../foundation/bridge";
import { answerOf } from "../../foundation/session";
import { showProblem, useCalls } from "./store";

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
    showProblem(`Someone ${place} needs to update Nimbro to see this video.`);
  }
  return result;
}
