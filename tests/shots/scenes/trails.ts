/*
 * Shows trails beside a nebula and in a list, and the search through a constellation. All scenes
 * start from openWalks, so they depend on the trails and messages that it lays out.
 */
import { button, menuItem } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";
import { openWalks } from "./constellations";

async function openTrail(props: Props): Promise<void> {
  await openWalks(props);
  await button(props.page, "Open trail Spare lanterns, 3 replies").click();
  // The text may appear more than once on the page; the last one is waited for.
  await props.page.getByText("She says she will think").last().waitFor();
}

/**
 * Types into whatever has the focus, so opening the search must put the cursor in its field.
 */
async function search({ page }: Props, words: string): Promise<void> {
  await button(page, "Search the whole constellation").click();
  await page.keyboard.type(words);
}

export const scenes: Scenes = {
  "trail-beside-nebula": openTrail,

  async "trail-menu"(props) {
    await openTrail(props);
    await button(props.page, "Trail options").click();
    await menuItem(props.page, "Delete trail").waitFor();
  },

  async "trail-list"(props) {
    await openWalks(props);
    await props.page.getByTitle("Trails in this nebula").click();
    await menuItem(props.page, "Spare lanterns 3 replies").waitFor();
  },

  async "constellation-search"(props) {
    await openWalks(props);
    await search(props, "the");
    await props.page.getByText("newest first").waitFor();
  },

  async "constellation-search-filtered"(props) {
    const { page } = props;
    await openWalks(props);
    // No words are typed, so the filter for images alone has to bring up results.
    await search(props, "");
    await button(page, "+ has:").click();
    await menuItem(page, "🖼️ image").click();
    await page.getByText("newest first").waitFor();
    await button(page, "+ from:").click();
    await page.getByLabel("Find a member").waitFor();
  },
};
