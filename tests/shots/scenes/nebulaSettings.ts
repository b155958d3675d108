/*
 * Opens the market's settings at its nebulas and categories, then edits a nebula with roles, edits
 * one with a star chart, or starts to delete a category. Each scene finds its row by a text in it,
 * and scrolls to the part that matters at the end.
 */
import { button } from "../../app/support/steps";
import type { Scenes } from "../scene";
import { openMarketAt } from "./constellationSettings";

const openNebulas = openMarketAt("Nebulas & categories");

export const scenes: Scenes = {
  "nebula-settings": openNebulas,

  async "nebula-settings-editor"(props) {
    const { page } = props;
    await openNebulas(props);
    // A list item around the row would hold the same text and come before it in the document, so
    // last() takes the inner one.
    const row = page.getByRole("listitem").filter({ hasText: "spoons" }).last();
    await row.getByRole("button", { name: "Edit" }).click();
    // The name of this button is its title and its explanation read as one.
    await button(page, "Only these roles Everyone else won't know it's here").click();
    await button(page, "+ Add role").click();
    await page.getByRole("menuitem", { name: /^Spoon collector/ }).click();
    await button(page, "+ Add role").scrollIntoViewIfNeeded();
  },

  async "nebula-settings-star-chart"(props) {
    const { page } = props;
    await openNebulas(props);
    const row = page.getByRole("listitem").filter({ hasText: "wanted" }).last();
    await row.getByRole("button", { name: "Edit" }).click();
    await page.getByText("Signals need at least one tag").scrollIntoViewIfNeeded();
  },

  async "nebula-settings-categories"(props) {
    const { page } = props;
    await openNebulas(props);
    const row = page.getByRole("listitem").filter({ hasText: "Stall warden" }).last();
    await row.getByRole("button", { name: "Delete" }).click();
    // A locator looks anew each time, so the row must still say "Stall warden" after Delete was
    // pressed.
    await row.locator("[aria-expanded]").click();
    await button(page, "Add category").scrollIntoViewIfNeeded();
  },
};
