// What links a constellation with a server on Discord. Nearly each call answers the whole of it.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import {
  type DiscordBridgeInfo,
  type DiscordSettings,
  discordBridgeInfo,
  discordChannel,
} from "../../../../bridge/records/constellations/DiscordBridge";
import { listOf, nothing, shape, wholeText } from "../../../../bridge/shape";
import { inSession } from "../../../foundation/answers/session";
import { showToast } from "../../../foundation/toast";
import { pageCopy } from "../../administration/basics/pageCopy";
import { ask } from "../../basics/request";

/** An existing nebula, or a new one with the name of the channel. */
type PairWith = { nebulaId: string } | { newNebula: true };

const pathOf = (id: string) => `/${id}/discord`;
const connecting = shape({ url: wholeText });
const newChannels = shape({ newChannels: listOf(discordChannel) });

export const discordApi = {
  load: (id: string) => ask(discordBridgeInfo, "GET", pathOf(id)),
  /** Answers the page on which the bot is added to a server there. */
  connect: (id: string) => ask(connecting, "POST", `${pathOf(id)}/connect`),
  turnOff: (id: string) => ask(discordBridgeInfo, "DELETE", pathOf(id)),
  changeSettings: (id: string, change: Partial<DiscordSettings>) =>
    ask(discordBridgeInfo, "PUT", `${pathOf(id)}/settings`, change),
  /** For voice too. */
  pair: (id: string, discordChannelId: string, pairWith: PairWith) =>
    ask(discordBridgeInfo, "POST", `${pathOf(id)}/pairs`, { discordChannelId, ...pairWith }),
  setPaused: (id: string, pairId: string, paused: boolean) =>
    ask(discordBridgeInfo, "PATCH", `${pathOf(id)}/pairs/${pairId}`, { paused }),
  unpair: (id: string, pairId: string) =>
    ask(discordBridgeInfo, "DELETE", `${pathOf(id)}/pairs/${pairId}`),
  unpairVoice: (id: string, pairId: string) =>
    ask(discordBridgeInfo, "DELETE", `${pathOf(id)}/voice/${pairId}`),
  /** Tells the members on one side. */
  postNote: (id: string, where: "discord" | "nimbro") =>
    ask(nothing, "POST", `${pathOf(id)}/note`, { where }),
  newChannels: (id: string) => ask(newChannels, "GET", `${pathOf(id)}/new-channels`),
  dismiss: (id: string, channelId: string) =>
    ask(nothing, "POST", `${pathOf(id)}/new-channels/${channelId}/dismiss`),
};

export const discordBridge = pageCopy(
  "discord bridge",
  discordApi.load,
  "constellation:updated",
  "discord:newChannel",
);

/** Tells each time why it could not. */
export async function refreshBridge(constellationId: string): Promise<void> {
  const copy = discordBridge.of(constellationId);
  const problem = await inSession(copy.load().then(copy.problem));
  if (problem) showToast(problem);
}

/** One change after the other: each answer tells the whole. Says whether it has worked. */
export async function changeBridge(
  constellationId: string,
  send: () => Promise<ApiResult<DiscordBridgeInfo>>,
  tell = showToast,
): Promise<boolean> {
  const copy = discordBridge.of(constellationId);
  const answer = await copy.change("bridge", { send, take: (_, data) => data, tell });
  return answer?.ok === true;
}
