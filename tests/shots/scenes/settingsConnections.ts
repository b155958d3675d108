/*
 * Shows linked accounts in three states: shared with chosen friends, synced from Steam, and none
 * yet. Links are made on the server before the settings open, so the section starts out with them.
 */
import { openSettings } from "../openSettings";
import type { Scenes } from "../scene";

export const scenes: Scenes = {
  async "settings-connections"(props) {
    const { server, me } = props;
    server.linkAccount(me, "kick");
    server.linkAccount(me, "steam");
    server.goLiveOn(me, { title: "Lanterns until midnight 🏮" });
    const { dialog } = await openSettings(props, "Connections");
    // This choice comes before the ticks, as the friends are picked under it.
    await dialog.getByText("Only friends I choose").click();
    await dialog.getByRole("checkbox", { name: "Juniper Vale" }).check();
    await dialog.getByRole("checkbox", { name: "Hazel Quinn" }).check();
  },

  async "settings-connections-steam"(props) {
    const { server, me } = props;
    server.linkAccount(me, "steam");
    const { dialog } = await openSettings(props, "Connections");
    await dialog.getByRole("button", { name: "Sync now" }).click();
    await dialog.getByText("Synced 4 games from Steam.").waitFor();
  },

  async "settings-connections-none"(props) {
    const { dialog } = await openSettings(props, "Connections");
    await dialog.getByRole("button", { name: "Link Twitch" }).click();
    // The button to open the page again shows that linking has started. The scene stops there,
    // with nothing linked.
    await dialog.getByRole("button", { name: "Open again" }).waitFor();
  },
};
