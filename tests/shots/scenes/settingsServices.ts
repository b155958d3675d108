/*
 * Puts the settings dialog into the states to be pictured for linked accounts, connected apps and
 * game servers. Scenes that need something to show first arrange it through `props.server`, then
 * `openSettings` opens the section by its name, and clicks lead on from there. Most of them end by
 * waiting for a text or button that belongs to the final state, so the picture isn't taken too
 * early.
 */
import { button } from "../../app/support/steps";
import { openSettings } from "../openSettings";
import type { Scenes } from "../scene";

export const scenes: Scenes = {
  async "settings-connections"(props) {
    const { server, me } = props;
    // Both accounts and the live stream exist before the section opens, so the picture doesn't
    // hang on a later update.
    server.linkAccount(me, "kick");
    server.linkAccount(me, "steam");
    server.goLiveOn(me, { title: "Lanterns until midnight 🏮" });
    const { dialog } = await openSettings(props, "Connections");
    await dialog.getByText("Only friends I choose").click();
    await dialog.getByRole("checkbox", { name: "Juniper Vale" }).check();
    await dialog.getByRole("checkbox", { name: "Hazel Quinn" }).check();
  },

  async "settings-connections-steam"(props) {
    const { server, me } = props;
    server.linkAccount(me, "steam");
    const { dialog } = await openSettings(props, "Connections");
    await dialog.getByRole("button", { name: "Sync now" }).click();
    // The count is part of the text, so a sync that brings any number but 4 makes the scene time
    // out.
    await dialog.getByText("Synced 4 games from Steam.").waitFor();
  },

  async "settings-connections-none"(props) {
    const { dialog } = await openSettings(props, "Connections");
    await dialog.getByRole("button", { name: "Link Twitch" }).click();
    await dialog.getByRole("button", { name: "Open again" }).waitFor();
  },

  async "settings-apps"(props) {
    await openSettings(props, "Connected apps");
    await props.page.getByText("Moss Maps").waitFor();
  },

  async "settings-games"(props) {
    await openSettings(props, "Linked game servers");
    await props.page.getByText("Lantern Valley").waitFor();
  },

  async "settings-games-code"(props) {
    await openSettings(props, "Linked game servers");
    await button(props.page, "Enter a code").click();
    // Nothing sends this code, so it needn't belong to a server.
    await props.page.getByLabel("Code").fill("4821");
  },

  async "settings-games-preview"(props) {
    const { people } = await openSettings(props, "Linked game servers");
    // This can only follow `openSettings`, which returns the people, and Milo has to exist to own
    // the constellation.
    const constellation = props.server.createConstellation(people.milo, { name: "Harbour Crew" });
    const code = props.server.showGameCode({
      game: "redm",
      serverName: "Harbour Crew Frontier",
      playerName: "Old Wren",
      constellation,
    });
    await button(props.page, "Enter a code").click();
    // This code does get sent by "Next", so it is the one that `showGameCode` returned.
    await props.page.getByLabel("Code").fill(code);
    await button(props.page, "Next").click();
    await button(props.page, "Link").waitFor();
  },
};
