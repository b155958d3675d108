/*
 * Opens the two group dialogs, one for a new group partly filled in and one with the settings of a
 * pinned group.
 */
import { chatRow, chooseFor } from "../../app/support/mainScreen";
import { button } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Scenes } from "../scene";

export const scenes: Scenes = {
  async "group-new"(props) {
    const { page } = props;
    await comeHome(props);
    await button(page, "Create group").click();
    // nth counts from zero, so this waits until three checkboxes are there. The loop then ticks
    // the second, fourth and fifth.
    await page.getByRole("checkbox").nth(2).waitFor();
    for (const place of [1, 3, 4]) await page.getByRole("checkbox").nth(place).check();
    await page.getByLabel("Group name (optional)").fill("Lantern keepers");
  },

  async "group-settings"(props) {
    await comeHome(props);
    await chooseFor(chatRow(props.page, "Thursday Lanterns", "Pinned chats"), "Group settings");
    await props.page.getByRole("dialog", { name: "Group settings" }).waitFor();
  },
};
