import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { WatchControl, WatchStart } from "../../../bridge/records/Watch";
import { nimbro } from "../../foundation/bridge";
import { answerOf } from "../../foundation/session";
import { showProblem, useCalls } from "./store";

/** Has everybody in the current call watch what lies behind a link. Null without a call. */
export async function putOnVideo(
  link: string,
  control?: WatchControl,
): Promise<ApiResult<WatchStart> | null> {
  const { call, chat } = useCalls.getState().current ?? {};
  if (!call || !chat) return null;
  const result = await answerOf(nimbro.watch.start(call.id, link, control));
  const isStillOn = useCalls.getState().current?.call?.id === call.id;
  if (result?.ok && result.data.someoneNeedsUpdate && isStillOn) {
    const place = chat.kind === "nebula" ? "here" : "in the call";
    showProblem(`Someone ${place} needs to update Nimbro to see this video.`);
  }
  return result;
}
