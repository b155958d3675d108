// The channels made on Discord of which somebody has to say what becomes of them.
import { showToast } from "../../../foundation/toast";
import { pageCopy } from "../../administration/basics/pageCopy";
import { discordApi } from "./bridge";

export const unmatched = pageCopy(
  "new channels on Discord",
  discordApi.newChannels,
  "discord:newChannel",
);

/** For whoever comes back to them: they may have been paired meanwhile. */
export const forgetChannels = (constellationId: string) =>
  unmatched.of(constellationId).hear(() => null);

const without =
  (channelId: string) =>
  <Asked extends { newChannels: { id: string }[] }>(asked: Asked | null): Asked | null =>
    asked && { ...asked, newChannels: asked.newChannels.filter(({ id }) => id !== channelId) };

/** With a nebula that is made for it. */
export const bridgeChannel = (constellationId: string, channelId: string) =>
  unmatched.of(constellationId).change(`pair ${channelId}`, {
    send: () => discordApi.pair(constellationId, channelId, { newNebula: true }),
    take: without(channelId),
    tell: (message) => showToast(message || "Couldn’t bridge that channel."),
  });

/** It goes whatever the server says. The next load shows it again where it is still listed. */
export function dismissChannel(constellationId: string, channelId: string): void {
  const copy = unmatched.of(constellationId);
  const show = without(channelId);
  copy.hear(show);
  void copy.change(`dismiss ${channelId}`, {
    show,
    send: () => discordApi.dismiss(constellationId, channelId),
  });
}
