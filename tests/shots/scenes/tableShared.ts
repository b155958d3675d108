/*
 * Opens the handouts and the music of the demo table, as game master or as player. The helpers
 * open the table, go to the tab and wait for the content, so a scene adds just what is special to
 * it.
 */
import type { Page } from "playwright-core";
import { button } from "../../app/support/steps";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

/**
 * A pattern such as /^Handouts/ also matches when more text follows the word in the tab's name.
 */
const openTab = (page: Page, name: string | RegExp) => page.getByRole("tab", { name }).click();

async function openHandout(props: Props, as: "gm" | "player", title: string) {
  await openTable(props, as);
  await openTab(props.page, /^Handouts/);
  await props.page.getByRole("button", { name: title }).click();
  await props.page.getByRole("article").waitFor();
}

async function openMusic(props: Props, as: "gm" | "player", isPlaying = true) {
  const { campaign } = await openTable(props, as);
  const { server, page } = props;
  // Scenes without a track become empty lists and drop out of flatMap, so this is the track of the
  // last scene that has one.
  const [ford] = campaign.scenes.flatMap(({ musicTrackId }) => musicTrackId ?? []).slice(-1);
  server.stepMusic(campaign.gm, campaign, { op: "play", trackId: ford });
  // Pausing comes after playing, so the chosen track stays the current one but stands still.
  if (!isPlaying) server.stepMusic(campaign.gm, campaign, { op: "pause" });
  await openTab(page, "Music");
  await page.getByText("The ford, a quarter past midnight").first().waitFor();
}

export const scenes: Scenes = {
  async "handouts-gm"(props) {
    await openTable(props, "gm");
    await openTab(props.page, /^Handouts/);
  },
  async "handout-letter"(props) {
    await openHandout(props, "player", "A letter, still warm");
  },
  async "handout-notice"(props) {
    await openHandout(props, "gm", "Have you seen this lamp?");
    const picture = props.page.locator("article img");
    // The article can be there before its picture is, so the scene waits for the decoding too.
    await picture.evaluate((image) => (image as HTMLImageElement).decode());
  },
  async "handout-secret"(props) {
    await openHandout(props, "gm", "The goblins' menu for the week");
  },
  async "handout-editing"(props) {
    await openHandout(props, "gm", "A letter, still warm");
    await button(props.page, "Edit").click();
    // The group may lie below the visible part of the form.
    await props.page.getByRole("group", { name: "Chosen players" }).scrollIntoViewIfNeeded();
  },
  async "music-gm"(props) {
    await openMusic(props, "gm");
  },
  async "music-player"(props) {
    await openMusic(props, "player", false);
  },
};
